/*
 * Checks that progress, settings, talents, profile and time rewards survive a restart, and that
 * incomplete, outdated or damaged data still leave a usable game. Some tests change the data
 * through SaveData and compare the stores as JSON text, which also covers fields the test does not
 * name. Others edit that JSON or the files, load them back and ask the worlds or the profile what
 * became of them.
 */
using InventorySystem;
using Newtonsoft.Json.Linq;
using Tavu.Offers;
using Tavu.Rewards;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>What is kept outside the matches comes back as it was.</summary>
public class SaveDataTests : LevelFixture
{
    [Fact]
    public void Everything_comes_back_after_a_restart()
    {
        var data = SaveData.ApplicationData;
        // The reward inside is already claimed, so the comparison also shows whether that mark is
        // kept. The same offer is used below for the free deal and for both entries of the paid
        // ones.
        var offer = new VirtualCurrencyOfferInstance("Deal", new MultiRewardInstance { Rewards = { new ExperiencePointsRewardInstance(7) { IsClaimed = true } } }, new CurrencyAmountInt("Gold", 3));
        data.SavedProgress = new ProgressSaveData(new SimpleLevelContext("Tutorial", new Version(1, 2, 3, 4)));
        (data.CurrentFreeDailyDeal, data.CurrentCurrencyDailyDeals) = (offer, [offer, offer]);
        (data.MuteMusic, data.CurrentDailyRewardIndex, data.DailyRewardOpenedTicks, data.ScreenRecordingEnabled) = (true, 0, 7, false);
        data.LastShowedSpecialOfferPopup = SpecialPopupOfferType.ChapterPack;
        data.CurrentPremiumUnitDisplayed = Assets.Load<UnitItemDefinition>("CardKelda");
        data.FlagCrossPromotionAsDownloadLinkOpened("a.game");
        data.MarkTutorialFlagCompleted("Flag");
        SaveData.TalentData.SetTalentData(World("World01"), new TalentData { Level = 3 });
        SaveData.TimeReward.StartTimeReward = new DateTime(2026, 12, 23, 7, 0, 0, DateTimeKind.Utc);
        SaveData.TimeReward.CurrentOfflineReward = new MultiRewardInstance { Rewards = { new ExperiencePointsRewardInstance(5) } };
        SaveData.PlayerProfileData.CurrentUsername = "Wenna";
        AGame.Service<AdaptiveDifficultyManager>().TryToRecalculateOnWorldLevelOpening("World01", WorldModeDiffType.Normal);
        var stats = SaveData.WorldData.LevelRunAggregativeStats = new LevelRunAggregativeStats();
        stats.CreateNewLocalPlayerAggStats(1);
        stats.AddEnemyPlayer(2);
        stats.RegisterNewUnitRecruited(Assets.Load<UnitItemDefinition>("CardBowman")!);
        stats.IncrementGameplayPlacementRecordOfferedCount("PrisonAd");
        // Taken before the restart as the measure for everything after it.
        var before = ReadStores();

        Restart();
        Assert.Equal(before[0], ReadStores()[0]);
        Assert.Equal(before, ReadStores());
        // Equal text alone would not show that the context became an object again, with all four
        // parts of its version.
        Assert.Equal(("Tutorial", new Version(1, 2, 3, 4)), (SaveData.ApplicationData.SavedProgress.LevelContext!.UniqueID, SaveData.ApplicationData.SavedProgress.LevelContext.Version));

        // The settings must stay first, because the test compares entry 0 on its own.
        static string[] ReadStores() => [ReadSettings(), SaveData.TalentDataDS.GetIndentedJsonString(), SaveData.PlayerProfileDataDS.GetIndentedJsonString(),
            SaveData.WorldDataDS.GetIndentedJsonString(), SaveData.TimeRewardDS.GetIndentedJsonString()];
    }

    [Fact]
    public void Deleted_data_is_that_of_a_new_player()
    {
        // Deleting first gives the text of a new player, whatever the fixture has set before.
        SaveData.ApplicationDS.DeleteData();
        var fresh = ReadSettings();
        SaveData.ApplicationData.MarkTutorialFlagCompleted("Flag");
        SaveData.ApplicationData.CurrentDailyRewardIndex = 5;
        SaveData.ApplicationData.ToggleTutorialsDisabledState();
        // Proves that the changes are visible in the text; without it the last comparison could
        // pass though nothing had been deleted.
        Assert.NotEqual(fresh, ReadSettings());
        SaveData.ApplicationDS.DeleteData();
        Assert.Equal(fresh, ReadSettings());
    }

    /// <summary>But for the time that was played, which goes on.</summary>
    private static string ReadSettings()
    {
        var text = JObject.Parse(SaveData.ApplicationDS.GetIndentedJsonString());
        text.Remove("EnTime");
        return text.ToString();
    }

    [Fact]
    public void A_number_that_is_null_costs_nothing_but_itself()
    {
        // The null stands between good values, so the test sees whether reading goes on after it:
        // the experience becomes 0, while 7, 4 and true arrive.
        SaveData.PlayerProfileDataDS.ExternalLoadData("""{ "_currentPlayerLevel": 7, "_currentPlayerExperience": null, "_runStartCount": 4, "_initialLevelTutorialFinished": true }""",
            overrideExisting: true, disableEncryption: true);
        var player = SaveData.PlayerProfileData;
        Assert.Equal((7, 0, 4, true), (player.CurrentPlayerLevel, player.CurrentPlayerExperience, player.RunStartCount, player.InitialLevelTutorialFinished));
    }

    [Fact]
    public void The_time_that_was_played_is_found_under_its_old_name_and_kept_under_the_new()
    {
        SaveData.ApplicationDS.ExternalLoadData("""{ "_engagementTimeSO": { "rec": 4000, "s": -1 } }""", overrideExisting: true, disableEncryption: true);
        // The range leaves room for the time that runs on during the test.
        Assert.InRange(SaveData.ApplicationData.EngagementTime.RecordedTimeSeconds, 4000, 4100);
        var text = JObject.Parse(SaveData.ApplicationDS.GetIndentedJsonString());
        // Once loaded, the time is written only under the new name, so the two cannot drift apart.
        Assert.Equal((true, false), (text.ContainsKey("EnTime"), text.ContainsKey("_engagementTimeSO")));
    }

    /// <summary>A world that is younger than the save file.</summary>
    [Fact]
    public void A_new_world_waits_closed_and_can_be_opened()
    {
        // Taking World12 out of the saved text gives a file from before that world existed.
        var text = JObject.Parse(SaveData.WorldDataDS.GetIndentedJsonString());
        ((JObject)text["worldsData"]!).Remove("World12");
        SaveData.WorldDataDS.ExternalLoadData(text.ToString(), overrideExisting: false, disableEncryption: true);
        var world = World("World12");
        // The missing entry is filled in: closed, but with statistics for all ten levels, so that
        // a result can be recorded below.
        Assert.Equal((false, 10), (world.WorldData.Unlocked, world.WorldData.GetProgress().LevelStats.Count));
        world.WorldData.Unlocked = true;
        world.WorldData.AddLevelData(0, 9, true);
        Assert.Equal(1, world.WorldData.LevelsCompleted);
    }

    [Fact]
    public void A_world_that_gains_levels_can_still_be_finished()
    {
        var world = World("World01");
        // Finishes the world first; the saved text is then cut back to one level fewer.
        for (var i = 0; i < world.Levels.Length; i++)
            world.WorldData.AddLevelData(i, 9, true);
        var text = JObject.Parse(SaveData.WorldDataDS.GetIndentedJsonString());
        var saved = text["worldsData"]!["World01"]!;
        ((JArray)saved["LvlStats"]!).Last!.Remove();
        // Brought down to 9 to match the nine levels left in the list.
        saved["rewReach"] = world.Levels.Length - 1;
        SaveData.WorldDataDS.ExternalLoadData(text.ToString(), overrideExisting: false, disableEncryption: true);
        // Called by hand after the load, before the completed worlds are asked for.
        SaveData.WorldData.OnLoaded();
        // Nine levels out of ten no longer make a finished world, although the save came from one
        // that was.
        Assert.Equal((false, 0), (world.WorldData.IsAllCompleted, SaveData.WorldData.GetTotalWorldsCompleted()));
        // Winning the added level, index 9, must finish the world again and raise the total to 1.
        world.WorldData.AddLevelData(world.Levels.Length - 1, 9, true);
        Assert.Equal((true, 1), (world.WorldData.IsAllCompleted, SaveData.WorldData.GetTotalWorldsCompleted()));
    }

    [Fact]
    public void A_world_that_the_game_has_lost_can_be_asked_and_is_not_the_current_one()
    {
        // No world of the game has this name. The choice is stored all the same, and CurrentWorld
        // has to fall back to World01.
        SaveData.WorldData.SetCurrentWorld(WorldModeDiffType.Normal, "Sunken");
        Assert.Equal("World01", Worlds.CurrentWorld.UniqueID);
        Host.Expect("Sunken");
        // An unknown name gives a world object that is marked invalid, not null. It is locked, has
        // number 0 and no rewards, yet offers ten levels with a map generator, so callers can
        // question it like any other world.
        var lost = Worlds.GetWorldById("Sunken");
        Assert.Equal((false, false, 0), (lost.IsValid, lost.WorldData.Unlocked, lost.WorldNumber));
        Assert.Empty(lost.GetUnclaimedStageRewards());
        Assert.Equal(10, lost.Levels.Length);
        Assert.NotNull(lost.GetLevelDefinition(0).MapGenerator);
    }

    [Fact]
    public void A_damaged_file_leaves_the_player_in_the_first_world()
    {
        World("World01").WorldData.AddLevelData(0, 9, true);
        Host.Step(2);
        var files = ReadFiles();
        // The file and its copy are both overwritten, so the progress cannot come back from
        // either.
        files["_wdt.dat"] = files["copies/_wdt.dat"] = [1, 2, 3];
        RestartFrom(files);
        Host.Expect("");
        // Even without readable progress a world must be returned, since callers would otherwise
        // get null.
        Assert.Equal("World01", Worlds.GetHighestReachedWorld(WorldModeDiffType.Normal)!.UniqueID);
    }
}
