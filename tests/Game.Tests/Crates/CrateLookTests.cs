/*
 * Checks how a crate's look, a type kept by name, compares with CrateType and with null, and when
 * a dialog item tells its display that the entrance animation is over. The last test builds a card
 * with a small animator and counts the calls in Shown.
 */
namespace Gildenrow.Tests.Crates;

public sealed class CrateLookTests : GameTest
{
    /// <summary>
    /// Names compare with case, so "timer" equals no type yet still counts as set. "None" equals
    /// CrateType.None but counts as unset; an empty name is unset and equals not even None.
    /// </summary>
    [Theory]
    [InlineData("Timer", CrateType.Timer, true, true)]
    [InlineData("timer", CrateType.Timer, false, true)]
    [InlineData("None", CrateType.None, true, false)]
    [InlineData("", CrateType.None, false, false)]
    public void A_look_equals_the_type_of_its_name(string name, CrateType type, bool isEqual, bool isSet)
    {
        var look = new CrateDisplayDataType(name);
        Assert.Equal((isEqual, isEqual, isSet), (look == type, type == look, look.IsCrateDisplayTypeSet()));
        Assert.True(look == new CrateDisplayDataType(name) && look != new CrateDisplayDataType("GoalGold"));
    }

    [Fact]
    public void A_missing_look_equals_only_what_has_no_name()
    {
        // Null equals a look with an empty name, but not one named "None".
        CrateDisplayDataType? none = null;
        Assert.True(none == new CrateDisplayDataType("") && none != CrateDisplayDataType.None && none != CrateType.None);
        Assert.Equal(CrateDisplayDataType.None, new SupportedCrateDisplayType().DataType);
    }

    sealed class Shown : Component, ICrateItemDisplay
    {
        public int ends;

        public void HandleAnimationComplete() => ends++;
    }

    [Fact]
    public void An_item_hears_of_the_end_of_its_entrance()
    {
        var card = new SceneObject("card");
        var shown = card.Add<Shown>();
        var animator = card.Add<Animator>(static it => it.controller = AnimatorController.Parse("card", """
            { "start": "Coming", "states": { "Coming": { "ways": [ { "trigger": "Stay", "to": "There" } ] }, "There": {} } }
            """));
        card.Add<CrateDialogItemBehaviour>(static it => Authored.With(it, ("_states", new[] { "There" })));
        // The animator is still in "Coming", which _states does not list, so nothing is reported.
        // Entering "There" is reported once.
        Stage.Step(0.1f);
        Assert.Equal(0, shown.ends);
        animator.SetTrigger("Stay");
        Stage.Step(0.1f);
        Assert.Equal(1, shown.ends);
    }
}
