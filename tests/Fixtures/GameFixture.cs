using System.IO;
using Tavu.Core.Versions;

namespace Larkmere.Tests;

/// <summary>
/// Base of tests that need the game's root with its registry, event bus and save folder, and the content of the game,
/// but none of its scenes.
/// </summary>
public abstract class GameFixture : HostFixture
{
    protected GameFixture() : base("", GameContent.Folder) => Root = MakeRoot();

    protected VevIvaz Root { get; private set; }

    /// <summary>Ends the game as the player would and starts it again with the same files.</summary>
    protected new void Restart()
    {
        base.Restart();
        Root = MakeRoot();
    }

    private static VevIvaz MakeRoot()
    {
        var root = new SceneObject("Root").Add<VevIvaz>();
        root.GameVersion = Assets.Load<GameVersion>("Version")!;
        return root;
    }
}

/// <summary>The content that the game is delivered with.</summary>
public static class GameContent
{
    public static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "content");
}
