/*
 * Goes through the small windows for name, rating, settings, language, credits and community. Open
 * shows a window by its asset name, waits a second and stores the result in _answers once the
 * window closes. The tests then act by clicks and keys on paths below WindowLayer and look at the
 * saved data, the services or what the window displays. The rules for a name are tested directly
 * on Clean, without a window.
 */
using Engine.Ui;
using Larkmere.Tests.Levels;
using Larkmere.Tests.ShopTests;
using Tavu.Adverts;
using Tavu.View;
using Tavu.View.Screen;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Menus;

/// <summary>Small windows about the player: his name, what he thinks of the game, his language.</summary>
public class PlayerWindowsTests : LevelFixture
{
    private readonly List<object?> _answers = [];

    /// <summary>
    /// Outer blanks and angle brackets go, while the letters of a tag stay. The limit is 16 signs:
    /// "Robin of the ver" has exactly 16. A bird takes two chars in a C# string, so the last case
    /// shows that whole signs are counted and none is cut in half.
    /// </summary>
    [Theory]
    [InlineData("  Robin ", "Robin")]
    [InlineData("<b>Robin</b>", "bRobin/b")]
    [InlineData(" \t ", "")]
    [InlineData("Robin of the very long name", "Robin of the ver")]
    [InlineData("🐦🐦🐦🐦🐦🐦🐦🐦🐦🐦🐦🐦🐦🐦🐦🐦🐦", "🐦🐦🐦🐦🐦🐦🐦🐦🐦🐦🐦🐦🐦🐦🐦🐦")]
    public void A_name_is_short_and_plain(string typed, string name) => Assert.Equal(name, ChangeNameWindowController.Clean(typed));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_something_written_becomes_the_name(bool endsWithKey)
    {
        Open("WindowName");
        var done = Host.Find("WindowLayer/Name/Frame/Body/Done")!.Require<Button>();
        // The button stays shut while the field is empty. No click goes before the typing, so the
        // window must give the field the focus itself.
        Assert.False(done.Interactable);
        Host.Type("Robin");
        Host.Step();
        if (endsWithKey)
            Host.Press(Key.Enter);
        else
            Host.Click("WindowLayer/Name/Frame/Body/Done");
        Host.StepSeconds(1);
        Assert.Equal("Robin", AGame.Service<PlayerManager>().Name);
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(5, true)]
    public void Only_five_stars_count_as_rated(int stars, bool isRated)
    {
        Open("WindowRating");
        Host.Click($"WindowLayer/Rating/Frame/Body/Stars/Star{stars}");
        // A click on star 3 fills stars 1 to 3, so the number of full ones equals the star chosen.
        Assert.Equal(stars, Enumerable.Range(1, 5).Count(star => Host.Find($"WindowLayer/Rating/Frame/Body/Stars/Star{star}/Full")!.Active));
        Host.Click("WindowLayer/Rating/Frame/Body/Send");
        Host.StepSeconds(1);
        // The saved mark and the result of the window must agree: three stars give false for both,
        // five give true.
        Assert.Equal((isRated, isRated), (SaveData.ApplicationData.RatedApp, _answers.Single()));
    }

    [Fact]
    public void A_tap_on_a_language_changes_all_texts_and_the_mark()
    {
        Open("WindowSettings");
        Host.Click("WindowLayer/Settings/Frame/Body/Language/Choose");
        Host.StepSeconds(1);
        Host.Click("WindowLayer/Language/Frame/Body/Languages/German");
        Host.Step();
        Assert.Equal("Sprache", Host.Find("WindowLayer/Language/Frame/Title/Label")!.Require<Text>().Value);
        Assert.True(Host.Find("WindowLayer/Language/Frame/Body/Languages/German/Chosen")!.Active);
        Assert.False(Host.Find("WindowLayer/Language/Frame/Body/Languages/English/Chosen")!.Active);

        Host.Click("WindowLayer/Language/Frame/Close");
        Host.StepSeconds(1);
        // The settings stayed open beneath the language window and must have taken on the new
        // flag.
        Assert.Equal("FlagGermany", Host.Find("WindowLayer/Settings/Frame/Body/Language/Choose/Flag")!.Require<Image>().Sprite!.Name);
    }

    [Fact]
    public void Who_once_had_little_memory_gets_quick_menus_back()
    {
        Open("WindowSettings");
        // The window is opened and closed once before the setting changes, so the second opening
        // shows that the switch reads the value anew.
        VevIvaz.WindowManager.CloseAllWindowsImmediately();
        WindowManager.PreloadUserTurnedOn = ScreenManager.PreloadUserTurnedOn = false;
        Open("WindowSettings");
        // The switch means saving memory, the opposite of loading ahead: it is on while both flags
        // are false, and one click turns it off and all three values to true.
        var isSaving = Host.Find("WindowLayer/Settings/Frame/Body/Memory/MemorySwitch/On")!;
        Assert.True(isSaving.Active);

        Host.Click("WindowLayer/Settings/Frame/Body/Memory/MemorySwitch");
        Host.Step();

        Assert.Equal((false, true, true, true), (isSaving.Active, WindowManager.PreloadUserTurnedOn, ScreenManager.PreloadUserTurnedOn, LowMemoryDetectionForPreload.PreloadUserOverride));
    }

    [Fact]
    public void The_credits_lead_to_those_on_whose_work_the_game_stands()
    {
        Open("WindowSettings");
        Host.Click("WindowLayer/Settings/Frame/Body/Menu/CreditsButton");
        Host.Step(2);
        const string Says = "WindowLayer/Settings/Frame/Body/Credits/Says/";
        // The links stand in two rows, so the path of a click needs the name of its row as well.
        var links = new[] { "Links", "MoreLinks" }.SelectMany(row => Host.Find(Says + row)!.Transform.Children).ToList();
        foreach (var link in links)
            Host.Click($"{Says}{link.Parent!.SceneObject.Name}/{link.SceneObject.Name}");
        // Counts different addresses in the log, so two links to the same place fail as much as
        // one that opens nothing.
        Assert.Equal(links.Count, Host.Log.Select(entry => entry.Message).Where(message => message.StartsWith("Opens https://", StringComparison.Ordinal)).Distinct().Count());
        Assert.Single(links.Select(link => ((RectTransform)link).Rect.Size).Distinct());
    }

    [Fact]
    public void The_bard_thanks_whoever_hears_him_out()
    {
        var bard = new Bard();
        AGame.RegisterService<IAds>(bard);
        var energy = Owned("CurrencyEnergy");
        Open("WindowCommunity");
        // The gifts add up: nothing for a song broken off, 5 after the first one heard, 10 after
        // the second. The claim window appears only when there is a gift.
        foreach (var (isHeard, gift) in new[] { (false, 0), (true, 5), (true, 10) })
        {
            Host.Click("WindowLayer/Community/Frame/Body/Song");
            bard.OnRewardedVideoResultSignal.Dispatch("Community", isHeard);
            Assert.Equal((energy + gift, isHeard), (Owned("CurrencyEnergy"), IsOpen<ClaimWindowController>()));
            if (isHeard)
                VevIvaz.WindowManager.CloseWindowImmediately("WindowClaim");
            Host.StepSeconds(1);
        }
    }

    private void Open(string window)
    {
        // The result is stored as a plain object, whatever its type, and only after the window has
        // closed.
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>(window), null, closed => _answers.Add(closed.Result));
        Host.StepSeconds(1);
    }
}
