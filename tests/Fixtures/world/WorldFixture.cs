namespace Larkmere.Tests.World;

/// <summary>Base of tests on whole matches of the game's own content, without a window.</summary>
public abstract class WorldFixture : GameFixture
{
    /// <summary>What the files of the match would hold now.</summary>
    protected static string Text(SinglePlayerMapData match) =>
        match.MapDS!.ExternalSaveData(disableEncryption: true, indented: true) + match.RevealedAreaDS!.ExternalSaveData(disableEncryption: true, indented: false);
}
