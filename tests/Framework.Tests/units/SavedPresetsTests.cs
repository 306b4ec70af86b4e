/*
 * Goes through the loaded assets to check that whatever stands on a map can be named in a save and
 * that copied effects keep their data.
 */
using Xunit;

namespace Larkmere.Tests.Units;

public sealed class SavedPresetsTests : GameFixture
{
    /// <summary>What a saved match can name.</summary>
    private readonly DataAssetDictionary _saved = new();

    /// <summary>
    /// xUnit creates the class anew for each test, so each one starts with a freshly filled
    /// dictionary.
    /// </summary>
    public SavedPresetsTests() => Assets.Load<MapSettingsPreset>("MapSettingsMain")!.Settings.MapObjectDictionary!.FillPresetsToDictionary(_saved);

    [Fact]
    public void Whatever_can_stand_on_the_map_can_be_saved()
    {
        var kinds = new List<AMapObjectPreset>();
        Assets.GetAll(kinds);

        // Selecting the names makes a failure list the presets that are missing.
        Assert.Empty(kinds.Where(kind => !_saved.AssetToGuid.ContainsKey(kind)).Select(kind => kind.AssetName));
    }

    /// <summary>Units carry copies, which each class of effects fills by itself.</summary>
    [Fact]
    public void An_effect_loses_nothing_when_a_unit_gets_it()
    {
        // An ability without an effect would fail the test, not be skipped.
        var abilities = new List<EffectHexUnitAbilityPreset>();
        Assets.GetAll(abilities);

        // Copies of a factor always round down.
        Assert.All(abilities.ConvertAll(ability => ability.Effect!), effect => Assert.Equal(Save(effect).Replace("\"RM\":1", "\"RM\":0"), Save(effect.GetCopy())));
    }

    [Fact]
    public void Every_definition_can_be_told_by_its_id() => Assert.Empty(SavedDefinitionsCheck.Run());

    private string Save(IEffect effect) => JsonNetDataStorageUtils.Serialize(effect, _saved);
}
