namespace Quenmark.Core;

/// <summary>The kinds of error that a crash reporter looks for. A desktop tells only crashes and logged errors apart.</summary>
public sealed class EnabledErrorTypes
{
    public bool ANRs = true, AppHangs = true, OOMs = true, Crashes = true, ThermalKills = true, EngineLog = true;
}
