using System.IO;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Technologies;

public class ResearchTreeTests : ResearchFixture
{
    [Fact]
    public void At_first_only_what_nothing_reveals_can_be_bought()
    {
        Assert.Equal(["Hunting", "Riding", "Trade", "Banners"], Names(Tree.ResearchItems));
        Assert.Equal(["Hunting"], Names(Tree.DefaultAvailableResearches));
        Assert.Equal(["Hunting"], Names(Tree.ResearchItems.Where(research => research.IsAvailable)));
        Assert.Equal(["Riding", "Trade"], Names(this["Hunting"].RevealsResearch!));
        Assert.Null(Tree.GetResearchPrerequisite(this["Hunting"]));
        Assert.Equal(["Riding"], Names(Tree.GetResearchPrerequisite(this["Banners"])!));
    }

    [Fact]
    public void A_research_reveals_the_next_ones_and_opens_its_technologies()
    {
        var technology = this["Hunting"].Technologies.Single();
        Assert.False(Tree.IsTechnologyWithPresetUnlocked(technology.Preset!));

        this["Hunting"].Unlock();

        Assert.Equal(["Hunting", "Riding", "Trade"], Names(Tree.ResearchItems.Where(research => research.IsAvailable)));
        Assert.Equal(["Riding", "Trade"], Names(Tree.GetUnlockableResearch()));
        Assert.True(Tree.IsTechnologyWithPresetUnlocked(technology.Preset!));
        Assert.Same(this["Hunting"], Tree.GetResearchWithTechnologyPreset(technology.Preset!));
        Assert.Equal(["TechOfScouting", "TechOfHunting"], Tree.GetUnlockedTechnologyPresets<TechnologyPreset>().Select(preset => preset.AssetName));
        Assert.False(World.Players[2].ResearchTree.IsTechnologyWithPresetUnlocked(technology.Preset!));
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(1, 10)]
    [InlineData(3, 20)]
    public void Every_further_city_makes_research_dearer(int cities, int price)
    {
        for (var i = 0; i < cities; i++)
            NewCity(i, 4, Player);
        Player.UpdateResearchCostIncrement();

        Assert.Equal(price, ((Tavu.Currency.CurrencyAmountInt)Tree.GetResearchCost(this["Riding"], Player)).Value);
    }

    [Fact]
    public void What_was_researched_is_still_known_after_loading()
    {
        this["Hunting"].Unlock();
        this["Riding"].Unlock();
        World.SaveWorld();
        EngineObject.DestroyNow(World.SceneObject);

        var match = Match.Open("match");
        match.Load();
        var tree = Load(match).Players[1].ResearchTree;

        Assert.Equal(["Hunting", "Riding"], Names(tree.ResearchItems.Where(research => research.IsUnlocked)));
        Assert.Equal(["Trade", "Banners"], Names(tree.ResearchItems.Where(research => research is { IsAvailable: true, IsUnlocked: false })));
        Assert.Contains(@"""Research"":[{""$type"":""_ResDBase"",""ULck"":true", match.MapText);
        Assert.Contains(@"""Tech"":[{""$type"":""_TechDBase"",""ULck"":true", match.MapText);
    }

    [Fact]
    public void Saved_records_find_their_research_in_any_order()
    {
        this["Hunting"].Unlock();
        var tree = EngineObject.Copy(Match.People.ResearchTree!);

        ResearchSaveHelper.LinkTreePersistentData(tree, [.. RecordOf(Player).ResearchPersistentData!.Reverse()]);
        Assert.Equal(["Hunting"], Names(tree.ResearchItems.Where(research => research.IsUnlocked)));

        tree.ResearchItems[0].Technologies[0].Preset = null;
        Assert.Equal("Technology preset missing", Assert.Throws<InvalidDataException>(() => ResearchSaveHelper.InitializeTreePersistentData(tree)).Message);
    }

    [Fact]
    public void A_match_can_be_older_than_some_researches_and_technologies()
    {
        this["Hunting"].Unlock();
        var saved = RecordOf(Player).ResearchPersistentData!;
        saved[0].Technologies = []; // of Hunting
        saved[1].Technologies = null; // of Riding
        var tree = EngineObject.Copy(Match.People.ResearchTree!);

        var records = ResearchSaveHelper.LinkTreePersistentData(tree, saved[..3]);

        Assert.Equal(["Hunting"], Names(tree.ResearchItems.Where(research => research.IsUnlocked)));
        Assert.Equal([true, false, false, false], tree.ResearchItems.Select(research => research.Technologies.Single().IsUnlocked));
        Assert.Equal(tree.ResearchItems.Select(research => research.Data), records);
    }

    [Fact]
    public void A_people_may_know_a_research_from_the_start()
    {
        var tree = EngineObject.Copy(Match.People.ResearchTree!);
        tree.DefaultUnlockedResearchPresets = [this["Riding"].Preset!];
        tree = EngineObject.Copy(tree);
        var records = ResearchSaveHelper.InitializeTreePersistentData(tree);
        Assert.DoesNotContain(records, record => record.IsUnlocked);

        ResearchSaveHelper.LinkTreePersistentData(tree, records);

        Assert.Equal(["Hunting", "Riding", "Banners"], Names(tree.ResearchItems.Where(research => research.IsAvailable)));
        Assert.True(records[1].IsUnlocked && records[1].Technologies![0].IsUnlocked);
        List<string> known = [];
        Assert.Equal(2, tree.ExecuteDefaultUnlockedResearches<TechnologyPreset>((preset, _) => known.Add(preset.AssetName)));
        Assert.Equal(["TechOfRiding", "TechOfScouting"], known);
        Assert.Equal(["TechOfScouting", "TechOfRiding"], tree.GetUnlockedTechnologyPresets<TechnologyPreset>().Select(preset => preset.AssetName));
    }
}
