using Engine.Ui;
using Larkmere.Tests.Map;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Technologies;

public sealed class InfoTextTests : CityFixture
{
    private readonly MapObject _deer = new();
    private readonly Technology _hunting = new();
    private readonly TechnologyInfoDictionary _technologies = [];

    public InfoTextTests()
    {
        _deer.Initialize(CellAt(World, 4, 3), new MapObjectPersistentData { Preset = Assets.Load<MapObjectPreset>("AnimalDeer") }, null);
        _hunting.Preset = Assets.Load<TechnologyPreset>("TechHuntDeer");
        _hunting.Data = new TechnologyPersistentData(_hunting.Preset);
        _hunting.ParentResearch = new Research { Preset = Assets.Load<ResearchPreset>("ResearchHunting") };
        Assert.True(((ITechnologyWithMapObjectInfo)_hunting.Preset!).GetTechnologyWithInfo(_hunting, _technologies));
    }

    [Fact]
    public void A_deer_on_own_land_tells_what_it_is_good_for_and_what_must_be_learned_first()
    {
        Assert.Empty(Infos());
        World.AddLand(NewCity(4, 1, Player), CellAt(World, 4, 3));
        Assert.Matches("^Lets a city grow: .*[+]1.*\\|<color=#FFC93C>Hunting</color> teaches how to use it[.]$", string.Join('|', Infos()));

        _hunting.Unlock();
        Assert.Single(Infos());
    }

    [Theory]
    [InlineData("TechFarm", "Farm", "Stands on: Wild grain|+2 Growth")]
    [InlineData("TechWindmill", "Windmill", "Only one per city|Stands beside: Farm|+1 for each beside it: Farm")]
    [InlineData("TechGreatMarket", "Great market", "+3 Growth")]
    [InlineData("TechPickBerries", "Pick berries", "+6 Coins")]
    [InlineData("TechTrainScout", "Scout", "Gathers and hunts outside of cities|Crosses water by: Raft")]
    public void A_technology_says_what_it_takes_and_what_it_brings(string name, string title, string lines)
    {
        var technology = Assets.Load<TechnologyPreset>(name)!;
        Assert.Equal(title, Plain(technology.GetTitleTranslation()));
        Assert.Equal(lines, string.Join('|', ((ITechnologyWithAdditionalInfo)technology).GetAdditionalInfo(null)!.Select(Plain)));
        Assert.DoesNotContain("{[", Plain(technology.GetDescriptionTranslation()));
    }

    private List<string> Infos()
    {
        var infos = new PriorityList<I2UniversalTranslation>();
        _technologies.GetCurrentInfoForObject(_deer, World, 1, infos);
        return infos.ConvertAll(Text);
    }

    private static string Text(I2UniversalTranslation translation) =>
        Localization.Fill(Localization.Translate(translation.Term), name => translation.LocalizeParams?.FirstOrDefault(param => param.ParamName == name)?.GetParamValue());

    private static string Plain(I2UniversalTranslation translation) => System.Text.RegularExpressions.Regex.Replace(Text(translation), "<[^>]*>", "").Replace("  ", " ");
}
