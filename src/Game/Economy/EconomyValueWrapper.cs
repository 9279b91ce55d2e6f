/*
 * Supplies the starting number of an EconomyVariable, either a stored constant or a property of
 * whatever provider its reference is bound to. ReadValue fetches the number and keeps it in
 * _lastReading, which lastValue then returns for a property without touching the provider. Between
 * Bind and Unbind a reported change of the property raises onValueChanged, as SetStoredValue does
 * at any time. Choosing another source raises no event and discards the plan instead.
 */
using System.ComponentModel;

namespace Gildenrow;

public enum EconomyValueType { Stored, Property }

/// <summary>What a variable starts from: a constant, or a figure of a game object.</summary>
public sealed class EconomyValueWrapper
{
    EconomyValueType _economyValueType;
    double _storedValue;
    EconomyBindingProviderReference? _providerReference;
    string _propertyName = "";
    IEconomyBindingProvider? _provider;
    Func<object, double>? _read;
    double _lastReading;

    public event Action<EconomyValueWrapper>? onValueChanged;

    public EconomyValueType economyValueType => _economyValueType;
    public double storedValue => _storedValue;
    public EconomyBindingProviderReference? providerReference => _providerReference;
    public string propertyName => _propertyName;
    public bool isPropertySubscription => _economyValueType == EconomyValueType.Property;

    /// <summary>The constant, or what the last reading of the property gave.</summary>
    internal double lastValue => isPropertySubscription ? _lastReading : _storedValue;

    public void SetAsConstant(double value)
    {
        (_economyValueType, _providerReference, _propertyName) = (EconomyValueType.Stored, null, "");
        _storedValue = value;
        EconomyPlan.Discard();
    }

    public void SetAsPropertySubscription(string property, EconomyBindingProviderReference reference)
    {
        (_economyValueType, _providerReference, _propertyName) = (EconomyValueType.Property, reference, property);
        // The fallback that ReadValue returns while no provider is bound: 0, until SetStoredValue
        // puts another number here.
        _storedValue = 0;
        EconomyPlan.Discard();
    }

    public double ReadValue()
    {
        if (isPropertySubscription && _providerReference?.boundProvider is { } provider)
        {
            if (provider != _provider)
                (_provider, _read) = (provider, EconomyProperties.Find(provider, _propertyName));
            if (_read != null)
                return _lastReading = _read(provider);
        }
        return _lastReading = _storedValue;
    }

    /// <summary>Changes the game object's own figure, or the constant of a variable that follows none.</summary>
    public void UpdateValue(double value)
    {
        // Without a provider the number becomes the fallback. With one it is converted to the
        // property's type, so 2.5 is written to an int as 2, because Convert rounds halves to the
        // even number. A missing or read-only property is silently left alone.
        if (!isPropertySubscription || _providerReference?.boundProvider is not { } provider)
            SetStoredValue(value);
        else if (provider.GetType().GetProperty(_propertyName) is { CanWrite: true } property)
            property.SetValue(provider, Convert.ChangeType(value, property.PropertyType));
    }

    public void SetStoredValue(double value)
    {
        _storedValue = value;
        onValueChanged?.Invoke(this);
    }

    public void Bind()
    {
        if (!isPropertySubscription || _providerReference == null)
            return;
        // The provider may come and go while this is bound, so both events are followed. One that
        // is already there is taken up at once, without waiting for onBound.
        _providerReference.onBound += Listen;
        _providerReference.onUnbound += StopListening;
        if (_providerReference.isBound)
            Listen(_providerReference);
    }

    public void Unbind()
    {
        // Works on the reference held now, which must be the one that Bind used, or the handlers
        // do not come off.
        if (!isPropertySubscription || _providerReference == null)
            return;
        _providerReference.onBound -= Listen;
        _providerReference.onUnbound -= StopListening;
        StopListening(_providerReference);
    }

    void Listen(EconomyBindingProviderReference reference)
    {
        // The numbers of a provider without INotifyPropertyChanged can still be read, but its
        // changes go unnoticed here.
        if (reference.boundProvider is INotifyPropertyChanged provider)
            provider.PropertyChanged += HandlePropertyChanged;
    }

    void StopListening(EconomyBindingProviderReference reference)
    {
        if (reference.boundProvider is INotifyPropertyChanged provider)
            provider.PropertyChanged -= HandlePropertyChanged;
    }

    void HandlePropertyChanged(object? sender, PropertyChangedEventArgs change)
    {
        if (change.PropertyName == _propertyName)
            onValueChanged?.Invoke(this);
    }

    public override string ToString() => ReadValue().ToString();
}
