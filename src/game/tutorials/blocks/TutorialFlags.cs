/*
 * Lets lessons remember what was learnt: one class asks the tutorials manager whether a flag is
 * completed, the other sets it. Both check the flag through IsGiven first.
 */
namespace Tavu.Tutorials.CompletionFlags;

/// <summary>Marks a lesson as learnt. Its name without the words "Tutorial" and "Flag" stands in the saved game.</summary>
public sealed class TutorialFlag : DataAsset
{
    /// <summary>
    /// An asset named TutorialMoveFlag yields Move. Renaming the asset changes the key, so progress
    /// saved under the old one no longer matches.
    /// </summary>
    public string Identifier => AssetName.Replace("Tutorial", "").Replace("Flag", "");

    internal static bool IsGiven([NotNullWhen(true)] TutorialFlag? flag)
    {
        // A name made only of the removed words leaves an empty identifier and counts as missing.
        if (flag.Exists() && flag.Identifier.Length > 0)
            return true;
        Debug.LogError("Missing tutorial flag!");
        return false;
    }
}

[JsonTypeName(nameof(IsTutorialFlagCompleted))]
public sealed class IsTutorialFlagCompleted : ABoolCondition
{
    [Authored] public TutorialFlag? Flag;

    protected override bool GetValue() => TutorialFlag.IsGiven(Flag) && AGame.Service<ITutorialsManager>().IsTutorialFlagCompleted(Flag);
}

public sealed class MarkTutorialFlagCompleted : ATutorialAction
{
    [Authored] public TutorialFlag? Flag;

    public override void Execute()
    {
        if (TutorialFlag.IsGiven(Flag))
            AGame.Service<ITutorialsManager>().SetTutorialFlagCompleted(Flag, true);
    }
}
