namespace Levels;

/// <summary>The loader of the game. Its picture stays until the first screen has taken its place.</summary>
public sealed class FirstScreenLoader : GameLoader
{
    protected override IEnumerator OpenFirstScreen()
    {
        while (VevIvaz.ScreenManager.ActiveScreen == null)
            yield return null;
    }
}
