namespace Tavu.Core;

/// <summary>A root without services of its own, for tests and small scenes.</summary>
public sealed class DefaultGame : AGame
{
    protected override bool KeepAcrossScenes => true;
}
