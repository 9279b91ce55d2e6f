/*
 * Shows the event's evaluated state and each public field of the input behind it, as rows of name
 * and value. Opening the panel evaluates and displays at once; the refresh button first asks the
 * service for its own delayed evaluation, then displays again and notifies the tester.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Debug panel: the state of the event, and all that it was decided from.</summary>
public sealed class EventStateTool : Component
{
    Text _stateText = null!;
    SceneObject _rowContainer = null!;
    Template _rowTemplate = null!;

    protected override void OnCreated() => Show();

    public void HandleRefreshPressed()
    {
        EventService.current?.DelayedEvaluateState();
        Show();
        SettingsNotification.Show(SettingsNotification.NotificationTypes.FEEDBACK, "Event Service State has refreshed");
    }

    void Show()
    {
        // Without a service a default state is shown, so the panel still opens.
        var state = EventService.current?.EvaluateState() ?? new EventState(default);
        _stateText.text = "Event Game State: " + state.gameState;
        // Reflection picks up a new public field of EventStateInput without a change here.
        FieldRowDisplay.Fill(_rowContainer, _rowTemplate, typeof(EventStateInput).GetFields().Select(field =>
            (field.Name, Convert.ToString(field.GetValue(state.eventStateInput), CultureInfo.InvariantCulture) ?? "")));
    }
}
