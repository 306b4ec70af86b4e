using System;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine;

/// <summary>Keeps the content that the host has loaded, and what was asked for but may take until the next frame.</summary>
internal sealed class AssetsModule : Module<AssetsModule>
{
    private readonly List<IAssetSource> _sources = [];
    private readonly HashSet<ContentProblem> _reported = [];
    private List<Action> _requests = [];

    public ContentLibrary Library { get; private set; } = null!;
    public Palette Palette { get; private set; } = null!;
    public IReadOnlyList<string> Folders { get; private set; } = [];
    public IReadOnlyList<IAssetSource> Sources => _sources;

    /// <summary>All mistakes that were met so far.</summary>
    public IReadOnlyCollection<ContentProblem> Reported => _reported;

    public void AddSource(IAssetSource source) => _sources.Add(source);

    public override void Begin(Host host)
    {
        Folders = host.Settings.ContentFolders;
        Palette = new Palette(Folders, ReportOnce);
        Library = new ContentLibrary(Folders, _sources, ReportOnce);
        SceneModule.Current.Sources.Add(new SceneFiles(Library, Folders));
    }

    public override void Run(Stage stage)
    {
        if (stage != Stage.Begin || _requests.Count == 0)
            return;
        var requests = _requests;
        _requests = [];
        foreach (var finish in requests)
            finish();
    }

    public override void End()
    {
        Library.EndAll();
        base.End();
    }

    public AssetRequest<T> Request<T>(string name) where T : EngineObject
    {
        var request = new AssetRequest<T>();
        _requests.Add(() =>
        {
            request.Asset = (T?)Library.Load(name, typeof(T));
            request.Progress = 1;
            request.Done = true;
        });
        return request;
    }

    /// <summary>A mistake in a file costs the member it stands in; the game goes on without.</summary>
    public void ReportOnce(ContentProblem problem)
    {
        if (_reported.Add(problem))
            EngineLog.Write(LogKind.Error, problem.ToString(), stack: false);
    }
}
