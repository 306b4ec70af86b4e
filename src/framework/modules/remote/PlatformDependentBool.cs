namespace Tavu.Modules;

/// <summary>A switch that stands differently on different platforms.</summary>
public struct PlatformDependentBool
{
    [Authored] private bool _androidValue;
    [Authored] private bool _iosValue;
    /// <summary>Holds where this game runs today.</summary>
    [Authored] private bool _otherValue;

    public readonly bool Value => OperatingSystem.IsAndroid() ? _androidValue : OperatingSystem.IsIOS() ? _iosValue : _otherValue;
}
