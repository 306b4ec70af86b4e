namespace Tavu.Saving;

/// <summary>How strictly the stores of a scene read their files.</summary>
public sealed class SavingOptions : Component
{
    /// <summary>Warn about members that the game no longer knows, and stop reading there.</summary>
    [Authored] private bool WarnAboutMissingMember;

    /// <summary>Leave out list elements of an unknown class instead of ending the read.</summary>
    [Authored] private bool IgnoreMissingTypeInBinder = true;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AJsonNetDataStorage.WarnAboutMissingMember = WarnAboutMissingMember;
        AJsonNetDataStorage.IgnoreMissingTypeInBinder = IgnoreMissingTypeInBinder;
    }
}
