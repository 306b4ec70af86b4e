using System.Threading.Tasks;
using Engine.Rendering;

namespace UI.Menu;

/// <summary>Draws each isle as its next level will look. One at a time: the maps are made on another thread.</summary>
public sealed class IslePictures : Component
{
    private const int Width = 1280, Height = 860;
    /// <summary>Names the matches that are only looked at.</summary>
    private const string ShownMatch = "ShownIsle";

    [Authored] private MapStage Stage = null!;

    private readonly Dictionary<WorldDefinition, RenderTexture> _pictures = [];
    private readonly List<WorldDefinition> _wanted = [];
    private Routine? _drawing;
    private Task _work = Task.CompletedTask;
    /// <summary>The first match that is turned into text takes long. It is one that nobody waits for, so that the first turn does not stand still.</summary>
    private Task _practice = Task.CompletedTask;

    /// <summary>A picture is ready.</summary>
    public event Action<WorldDefinition>? Drawn;

    public bool IsDrawing => _drawing is { IsRunning: true };

    /// <summary>Null until it is drawn. What was asked for last comes first.</summary>
    public Texture? GetPicture(WorldDefinition world)
    {
        if (_pictures.TryGetValue(world, out var picture))
            return picture;
        _wanted.Remove(world);
        _wanted.Add(world);
        if (!IsDrawing)
            _drawing = StartRoutine(DrawAll());
        return null;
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
            var world = _wanted[^1];
            _wanted.Remove(world);
            yield return Draw(world);
        }
    }

    private IEnumerator Draw(WorldDefinition world)
    {
        var level = Math.Min(world.WorldData.LevelsCompleted, world.Levels.Length - 1);
        var maker = new LevelMatchMaker(AGame.Service<AdaptiveDifficultyManager>().GetPreview(world, level));
        var work = Task.Run(maker.MakeMap);
        _work = work;
        try
        {
            // What is loaded would tell a running match of its units.
            yield return Wait.Until(() => work.IsCompleted && !AGame.TryGetService(out IMapEventAggregator? _));
            if (work.IsCompletedSuccessfully && work.Result is { } map)
                Draw(world, maker.CreateMatch(map, ShownMatch, null, []));
        }
        finally
        {
            // The other thread may still read what the maker lets go of.
            Task.WaitAny(work);
            maker.Finish();
        }
        yield return null;
    }

    private void Draw(WorldDefinition world, SinglePlayerMapData match)
    {
        var file = match.MapDS!;
        Stage.Load(match);
        var picture = new RenderTexture(Width, Height) { Name = world.UniqueID };
        Stage.Draw(picture, new Rect(Vector2.Zero, Vector2.One));
        Stage.Clear();
        if (_pictures.Count == 0)
            _practice = Task.Run(() => file.ExternalSaveData(disableEncryption: false, indented: false));
        _pictures[world] = picture;
        Drawn?.Invoke(world);
    }
}
