using System.Threading.Tasks;
using Engine.Rendering;

namespace UI.Menu;

/// <summary>Draws the land of each isle's chosen level, the next one until another is chosen. One at a time: the maps are made on another thread.</summary>
public sealed class IslePictures : Component
{
    private const int Width = 1280, Height = 860;
    /// <summary>The part of the picture that the land fills. Around it are the shallows.</summary>
    private static readonly Rect Land = new(0.1f, 0.1f, 0.8f, 0.8f);
    /// <summary>Seconds after a screen or window has come in: another may follow.</summary>
    private const float Rest = 0.1f;
    /// <summary>Names the matches that are only looked at.</summary>
    private const string ShownMatch = "ShownIsle";

    /// <param name="Level">From 0.</param>
    private readonly record struct LevelOfIsle(WorldDefinition World, int Level);

    [Authored] private MapStage Stage = null!;
    /// <summary>Of the hard campaign, whose isles lie in a dark sea.</summary>
    [Authored] private Color HardShallows;

    private readonly Dictionary<WorldDefinition, int> _chosenLevels = [];
    private readonly Dictionary<LevelOfIsle, RenderTexture> _pictures = [];
    private readonly List<LevelOfIsle> _wanted = [];
    private Routine? _drawing;
    private float _movedAt;
    private Task _work = Task.CompletedTask;
    /// <summary>The first match that is turned into text takes long. It is one that nobody waits for, so that the first turn does not stand still.</summary>
    private Task _practice = Task.CompletedTask;

    /// <summary>A picture is ready, or another one is asked for.</summary>
    public event Action<WorldDefinition>? Changed;

    public bool IsDrawing => _drawing is { IsRunning: true };

    /// <summary>Null until it is drawn. What was asked for last comes first.</summary>
    public Texture? GetPicture(WorldDefinition world)
    {
        var level = new LevelOfIsle(world, _chosenLevels.GetValueOrDefault(world, Math.Min(world.WorldData.LevelsCompleted, world.Levels.Length - 1)));
        if (_pictures.TryGetValue(level, out var picture))
            return picture;
        _wanted.Remove(level);
        _wanted.Add(level);
        if (!IsDrawing)
            _drawing = StartRoutine(DrawAll());
        return null;
    }

    /// <param name="level">From 0.</param>
    public void Choose(WorldDefinition world, int level)
    {
        _chosenLevels[world] = level;
        Changed?.Invoke(world);
    }

    /// <summary>Its routine ends with the visit, and goes on with the next one.</summary>
    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (_wanted.Count > 0)
            _drawing = StartRoutine(DrawAll());
    }

    protected override void WhenDestroyed()
    {
        Task.WaitAny(_work);
        Task.WaitAny(_practice);
        foreach (var picture in _pictures.Values)
            picture.Release();
        base.WhenDestroyed();
    }

    private IEnumerator DrawAll()
    {
        yield return null;
        while (_wanted.Count > 0)
        {
            var level = _wanted[^1];
            yield return Draw(level);
            _wanted.Remove(level);
        }
    }

    private IEnumerator Draw(LevelOfIsle level)
    {
        var maker = new LevelMatchMaker(AGame.Service<AdaptiveDifficultyManager>().GetPreview(level.World, level.Level));
        var work = Task.Run(maker.MakeMap);
        _work = work;
        try
        {
            yield return Wait.For(work);
            while (!IsTimeToDraw())
                yield return null;
            if (work.IsCompletedSuccessfully && work.Result is { } map)
            {
                // The rest is for scouts to find.
                map.LeaveOnlyLand();
                var match = maker.CreateMatch(map, ShownMatch, null, []);
                var file = match.MapDS!;
                yield return TakePicture(level, match);
                if (_pictures.Count == 1)
                    _practice = Task.Run(() =>
                    {
                        AJsonNetDataStorage.PrepareRefilling();
                        file.ExternalSaveData(disableEncryption: false, indented: false);
                    });
            }
        }
        finally
        {
            // The other thread may still read what the maker lets go of.
            Task.WaitAny(work);
            maker.Finish();
        }
        yield return null;
    }

    /// <summary>A running match needs the time for itself, and so do screens and windows on their way in. Only the first picture is waited for there.</summary>
    private bool IsTimeToDraw()
    {
        if (!VevIvaz.ScreenManager.IsStill)
            _movedAt = Clock.UnscaledTime;
        return !AGame.TryGetService(out IMapEventAggregator? _) && (_pictures.Count == 0 || Clock.UnscaledTime - _movedAt > Rest);
    }

    private IEnumerator TakePicture(LevelOfIsle level, SinglePlayerMapData match)
    {
        try
        {
            for (var steps = Stage.Load(match, level.World.WorldModeDiff == WorldModeDiffType.Hard ? HardShallows : null); steps.MoveNext();)
                // The player waits for the first one.
                if (_pictures.Count > 0)
                    yield return Wait.Until(IsTimeToDraw);
            var picture = new RenderTexture(Width, Height) { Name = $"{level.World.UniqueID} {level.Level + 1}" };
            Stage.Draw(picture, Land);
            _pictures[level] = picture;
        }
        finally
        {
            Stage.Clear();
        }
        Changed?.Invoke(level.World);
    }
}
