namespace Tavu.Saving;

/// <summary>When a store wants to be written.</summary>
public enum SavingTime
{
    None,
    ApplicationPaused,
    OneSecond,
    EndOfFrame,
}
