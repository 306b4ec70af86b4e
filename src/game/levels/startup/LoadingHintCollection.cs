using Engine.Ui;

namespace Levels;

/// <summary>Good advice for players who wait.</summary>
public sealed class LoadingHintCollection : DataAsset
{
    [Authored] public List<LocalizedString> Hints = [];
}
