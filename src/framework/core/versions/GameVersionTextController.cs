using Engine.Ui;

namespace Tavu.Core.Versions.Display;

/// <summary>Writes the version of the running game into the text beside it.</summary>
[Requires(typeof(Text))]
public sealed class GameVersionTextController : Component
{
    /// <summary>How many parts to show.</summary>
    [Authored] private int VersionDepth = 4;
    [Authored] private string Prefix = "v_";

    /// <summary>One digit per part: the width to which it is filled up with zeros.</summary>
    [Authored] private string ZeroFormatting = "0002";

    protected override void WhenStarted()
    {
        base.WhenStarted();
        Require<Text>().Value = AGame.Instance!.GameVersion.GetString(VersionDepth, Prefix, ZeroFormatting);
    }
}
