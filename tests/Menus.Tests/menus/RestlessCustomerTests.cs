/*
 * Drives the running game with a seeded stream of presses, clock jumps and kills, and fails at the
 * first error, exception or assert in the log. Each turn brings the game back to a menu if it was
 * left, refills the purses, takes one action, lets some frames pass and only then reads the log.
 * One random generator makes all the choices, so an added or removed draw changes the rest of the
 * run. The last actions are kept and printed with a failure.
 */
using System.IO;
using Engine.Ui;
using Shop;
using Xunit;

namespace Larkmere.Tests.Menus;

/// <summary>
/// A rich player presses whatever can be pressed outside the matches, often twice, and waits for nothing. Days pass, clocks go wrong, and the game is
/// killed in between. Whatever fails is logged, and fails the test. To look for more, change the seed and let him press more often.
/// </summary>
public class RestlessCustomerTests : StartedGameFixture
{
    private const int Seed = 3, Presses = 1000;

    private static readonly string[] _currencies = ["CurrencyGold", "CurrencyGems", "CurrencyEnergy"];

    private readonly Random _random = new(Seed);
    /// <summary>How often each button was pressed: the others come first.</summary>
    private readonly Dictionary<string, int> _pressed = [];
    private readonly Queue<string> _history = [];

    protected override float FrameSeconds => 0.05f;

    [Fact]
    public void Whatever_is_pressed_breaks_nothing()
    {
        AwaitMenu();
        // Wins the levels of the normal worlds first, so that the presses meet a player with full
        // progress there.
        foreach (var world in AGame.Service<WorldManager>().GetWorlds(WorldModeDiffType.Normal))
            for (var level = 0; level < world.Levels.Length; level++)
                world.WorldData.AddLevelData(level, turnCount: 10, won: true);
        Host.SetNow(new DateTime(2026, 12, 24, 10, 0, 0), TimeZoneInfo.Utc);
        for (var i = 0; i < Presses; i++)
        {
            KeepAtTheShop();
            FillPurses();
            Act();
            // Without a match this is a default entry whose Message is null, and that is what the
            // assertion below tests.
            var wrong = Host.Log.FirstOrDefault(entry => entry.Kind is LogKind.Error or LogKind.Exception or LogKind.Assert);
            Assert.True(wrong.Message == null, $"{wrong.Message}\n{wrong.Stack}\nAfter:\n{string.Join('\n', _history)}");
        }
        // Without this the run could pass by being stuck in one corner: at least 100 different
        // paths must have been pressed.
        Assert.InRange(_pressed.Count, 100, int.MaxValue);
    }

    /// <summary>Who has left the game comes back, and who has begun a match gives it up soon.</summary>
    private void KeepAtTheShop()
    {
        // The draw of one in 40 is made only inside a match with no screen change under way. Other
        // turns return at once, so presses also fall into matches and changes.
        if (SceneManager.Loaded.Count == 0)
            Restart();
        else if (VevIvaz.ScreenManager is { NextScreenName: null, CurrentScreenID: "Dungeon" } screens && _random.Next(40) == 0)
            screens.ChangeScreen("PlayView");
        else
            return;
        AwaitMenu();
    }

    private void FillPurses()
    {
        var wallet = AGame.Service<ICurrencyManager>();
        foreach (var currency in _currencies.Select(name => Assets.Load<ABaseCurrencyDefinition>(name)!))
        {
            var amount = wallet.GetCurrencyPocket<int>(currency)!.Value;
            Assert.InRange(amount, 0, int.MaxValue);
            // A purse of 40, say, becomes 0 in one case of five and 100,000 otherwise, so empty
            // purses are met too.
            if (amount < 100)
                wallet.SetCurrency(currency, _random.Next(5) == 0 ? 0 : 100_000, DirtyFlag.OnEndOfFrame);
        }
    }

    private void Act()
    {
        // A case whose guard fails falls to the default and presses a button. A kill therefore
        // comes about once in 300 turns.
        switch (_random.Next(100))
        {
            case < 4:
                Note("back");
                Host.Press(Key.Back);
                break;
            case 4:
                var hours = _random.Next(-72, 73);
                Note($"the clock goes {hours} hours");
                Host.SetNow(Clock.Now.AddHours(hours), TimeZoneInfo.Utc);
                break;
            case 5:
                Note("midnight");
                Host.SetNow(Clock.Now.Date.AddDays(1).AddSeconds(-0.1), TimeZoneInfo.Utc);
                break;
            case 6 when AGame.TryGetService(out TimedChestsManager? chests):
                Note("a victory");
                chests.EnqueueChestReward(chests.GetChestIDByCondition());
                break;
            case 7 when _random.Next(3) == 0:
                Note("killed");
                Kill();
                break;
            default:
                PressSomething();
                break;
        }
        // At 0.05 seconds a frame this is mostly 0.05 to 0.2 seconds, so the next action can land
        // in the middle of an animation.
        Host.Step(_random.Next(3) == 0 ? _random.Next(1, 40) : _random.Next(1, 5));
    }

    /// <summary>What the end of the game would have saved is not.</summary>
    private void Kill()
    {
        // The bytes are read before Restart and written back after it, which undoes what Restart
        // changed in these files.
        var files = Directory.GetFiles(DataFolder, "*", SearchOption.AllDirectories).ToDictionary(file => file, File.ReadAllBytes);
        var now = Clock.Now;
        Restart();
        foreach (var (name, content) in files)
            File.WriteAllBytes(name, content);
        Host.SetNow(now, TimeZoneInfo.Utc);
        AwaitMenu();
    }

    private void PressSomething()
    {
        List<Button> buttons = [];
        SceneManager.FindAll(buttons);
        // The lowest key goes first. A button never pressed gets less than 0.1, one pressed nine
        // times anything up to 9.1. Without the 0.1 all new buttons would tie at zero and keep
        // their order.
        foreach (var button in buttons.OrderBy(button => (_pressed.GetValueOrDefault(PathOf(button.Transform)) + 0.1) * _random.NextDouble()))
        {
            if (FindPoint(button) is not { } point)
                continue;
            // The path is taken before the taps, because a tap may take the button or the whole
            // scene away.
            var (path, times) = (PathOf(button.Transform), _random.Next(1, 4));
            _pressed[path] = _pressed.GetValueOrDefault(path) + 1;
            Note($"{path}, {times} times");
            for (; times > 0 && SceneManager.Loaded.Count > 0; times--)
                Host.Tap(point);
            return;
        }
        Host.Tap(new(_random.Next(1600), _random.Next(900)));
    }

    /// <summary>Null for a button that nobody can reach.</summary>
    private static Vector2? FindPoint(Button button)
    {
        var rect = (RectTransform)button.Transform;
        if (button.GetAbove<Canvas>()?.RootCanvas.Camera is not { } camera)
            return null;
        var middle = camera.WorldToScreen(rect.ToWorld(new(rect.Rect.Center, 0)));
        List<Graphic> hits = [];
        Pointers.HitAll(new(middle.X, middle.Y), hits);
        // A button counts only if the first thing hit at its middle is itself or lies below it, so
        // a covered one is passed over.
        return hits.Count > 0 && hits[0].Transform.IsBelow(rect) ? new(middle.X, middle.Y) : null;
    }

    private static string PathOf(Transform place) => place.Parent == null ? place.SceneObject.Name : $"{PathOf(place.Parent)}/{place.SceneObject.Name}";

    private void Note(string what)
    {
        _history.Enqueue($"{what} [{VevIvaz.ScreenManager.CurrentScreenID}]");
        if (_history.Count > 25)
            _history.Dequeue();
    }
}
