using Engine.Audio;
using Map.Presentation;

namespace UI.LevelUI;

/// <summary>
/// Lets the player feel his victory at once, when his last rival falls: paper flies over the fallen city, his units cheer, and a
/// banner says whose isle it is.
/// </summary>
public sealed class Triumph : Component
{
    private const string Jump = "Taunt";
    private const float JumpSeconds = 1.15f;
    private const int Bursts = 3;
    private const float SecondsBetweenBursts = 0.4f;

    [Authored] private SceneObject _banner = null!;
    [Authored] private string _sound = "";
    /// <summary>Seconds that the taking of the city has for itself, and those for which the banner stands.</summary>
    [Authored] private float _delay = 0.5f;
    [Authored] private float _seconds = 2.8f;

    private readonly EventSubscriptions _subscriptions = new();
    private IGameWorld _world = null!;
    /// <summary>Where the player has taken the last city of a rival. Null when he never did.</summary>
    private HexCell? _lastFallen;

    /// <summary>Several humans may share the screen.</summary>
    private IPlayer? Player => _world.CurrentPlayer is { IsLocalPlayer: true } current ? current : _world.Players.FirstOrDefault(player => player.IsLocalPlayer);

    public void Initialize(IGameWorld world)
    {
        _world = world;
        _subscriptions.Add<CityCapturedEvent>(world.MapEventAggregator, HandleCityCaptured);
        _subscriptions.Add<WinnerTeamPreSelected>(world.MapEventAggregator, HandleWinner);
    }

    /// <summary>Each of the player's units jumps so many times, no two of them together.</summary>
    public void Cheer(int times) => StartRoutine(CheerFor(times));

    protected override void WhenDestroyed()
    {
        _subscriptions.End();
        base.WhenDestroyed();
    }

    private void HandleCityCaptured(CityCapturedEvent capture)
    {
        if (capture is { PreviousOwner: not null, NewOwner.IsLocalPlayer: true })
            _lastFallen = capture.City.BaseCell as HexCell;
    }

    private void HandleWinner(WinnerTeamPreSelected winner)
    {
        if (Player?.TeamNumber == winner.TeamNumber)
            StartRoutine(Celebrate());
    }

    private IEnumerator Celebrate()
    {
        yield return Wait.Seconds(_delay);
        SoundSystem.Play(_sound);
        _banner.SetActive(true);
        Cheer(times: 3);
        for (var i = 0; i < Bursts && _lastFallen.Exists(); i++)
        {
            ((WorldGraphics)_world.Graphics).PlayCityCapturedParticles(_lastFallen.Transform.Position);
            yield return Wait.Seconds(SecondsBetweenBursts);
        }
        yield return Wait.Seconds(_seconds - Bursts * SecondsBetweenBursts);
        _banner.SetActive(false);
    }

    private IEnumerator CheerFor(int times)
    {
        for (; times > 0; times--)
        {
            var units = Player?.GetOwnedEntitiesOfType<ABaseUnit>() ?? [];
            for (var i = 0; i < units.Count; i++)
                StartRoutine(JumpAfter(units[i], i * 0.618f % 1 * JumpSeconds / 2));
            yield return Wait.Seconds(JumpSeconds);
        }
    }

    private static IEnumerator JumpAfter(ABaseUnit unit, float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (unit.Exists())
            UnitAnimation.Begin(unit, 1).Trigger(Jump);
    }
}
