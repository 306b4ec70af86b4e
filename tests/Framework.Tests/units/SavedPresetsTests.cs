using Xunit;

namespace Larkmere.Tests.Units;

public sealed class SavedPresetsTests : GameFixture
{
    /// <summary>A saved match names what stands on its map; what its dictionary does not list is lost.</summary>
    [Fact]
    public void Whatever_can_stand_on_the_map_can_be_saved()
    {
        var saved = new DataAssetDictionary();
        Assets.Load<MapSettingsPreset>("MapSettingsMain")!.Settings.MapObjectDictionary!.FillPresetsToDictionary(saved);
        var kinds = new List<AMapObjectPreset>();
        Assets.GetAll(kinds);

        Assert.Empty(kinds.Where(kind => !saved.AssetToGuid.ContainsKey(kind)).Select(kind => kind.AssetName));
    }

    [Fact]
    public void Every_definition_can_be_told_by_its_id() => Assert.Empty(SavedDefinitionsCheck.Run());
}
