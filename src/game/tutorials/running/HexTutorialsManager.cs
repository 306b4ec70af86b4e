/*
 * Keeps lesson flags in SaveData.ApplicationData under their Identifier, while the base class
 * starts lessons and holds the running one.
 */
using Tavu.Tutorials;
using Tavu.Tutorials.CompletionFlags;

namespace Tutorials;

/// <summary>Keeps in the saved game which lessons the player has had.</summary>
public sealed class HexTutorialsManager : ATutorialsManager
{
    private static AppDataSO Saved => SaveData.ApplicationData;

    public List<string> AllCurrentFlags => Saved.CompletedTutorialFlags;

    public void ClearAllTutorialFlags() => Saved.ClearAllTutorialFlags();

    public override bool IsTutorialFlagCompleted(TutorialFlag flag) => Saved.IsTutorialFlagCompleted(flag.Identifier);

    public override void SetTutorialFlagCompleted(TutorialFlag flag, bool completed)
    {
        // Clearing goes straight through; marking first asks whether the flag is held, so a
        // repeated call marks nothing twice.
        if (!completed)
            Saved.ClearTutorialFlag(flag.Identifier);
        else if (!IsTutorialFlagCompleted(flag))
            Saved.MarkTutorialFlagCompleted(flag.Identifier);
    }
}
