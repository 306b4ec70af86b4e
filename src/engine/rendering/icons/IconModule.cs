using System;
using System.Collections.Generic;
using System.IO;
using System.Numerics;
using System.Threading.Tasks;
using Engine.Backend;
using Engine.Hosting;
using SkiaSharp;

namespace Engine.Rendering;

/// <summary>The drawings in content/icons: sprites that share a few pictures, and pictures of their own.</summary>
internal sealed class IconModule : Module
{
    private const float ReferenceHeight = 900;
    private const string WindowIcon = "GameIcon";
    private const int WindowIconSize = 128;
    /// <summary>After so many seconds without a new icon a page takes little room.</summary>
    private const float RestOfPage = 10;

    private readonly List<IconPage> _pages = [];
    private readonly Dictionary<string, string> _files = [];
    /// <summary>The last page that several icons share.</summary>
    private IconPage? _shared;
    private Task<SKBitmap?>? _windowIcon;
    private bool _hasWindow;
    private float _detail = 1;

    public override void Begin(Host host)
    {
        foreach (var (file, shown) in ContentFiles.In(host.Settings.ContentFolders, "icons", ".svg"))
            if (!_files.TryAdd(Path.GetFileNameWithoutExtension(file), file))
                Report(shown, "another icon has this name");
        AssetsModule.Current.AddSource(new IconSource<Sprite>(_files, MakeSprite, ReleasePixels));
        AssetsModule.Current.AddSource(new IconSource<Texture>(_files, MakePage, ReleasePixels));
        _hasWindow = host.DrawBackend != null;
        if (_hasWindow)
            _windowIcon = Task.Run(DrawWindowIcon);
    }

    public override void Run(Stage stage)
    {
        if (stage != Stage.Layout || !_hasWindow)
            return;
        if (_windowIcon is { IsCompleted: true })
            ShowWindowIcon(_windowIcon);
        // One page a frame.
        _pages.Exists(static page => page.PackAfter(RestOfPage));
        // Coarse steps, so that dragging the window's edge does not draw all icons anew each frame.
        var detail = Math.Clamp(MathF.Ceiling(Device.ScreenHeight / ReferenceHeight * 4) / 4, 0.5f, 3);
        if (detail == _detail)
            return;
        _detail = detail;
        foreach (var page in _pages)
            page.Detail = detail;
    }

    /// <summary>The first drawing takes long, since its code must be prepared. Drawn beside the start, it makes the others quick.</summary>
    private SKBitmap? DrawWindowIcon() => _files.TryGetValue(WindowIcon, out var file) ? new IconFile(file).Draw(WindowIconSize, WindowIconSize) : null;

    private void ShowWindowIcon(Task<SKBitmap?> drawing)
    {
        _windowIcon = null;
        if (drawing.Exception is { } error)
            EngineLog.Exception(error.GetBaseException(), this);
        else if (drawing.Result is { } bitmap)
            Window.SetIcon(bitmap.GetPixelSpan(), bitmap.Width, bitmap.Height);
    }

    internal static void Report(string file, string problem) =>
        AssetsModule.Current.ReportOnce(new ContentProblem(new ContentPlace(file, 1), problem));

    private void ReleasePixels()
    {
        foreach (var page in _pages)
            page.ReleasePixels();
    }

    /// <summary>Icons find their places when they are shown: those of one screen lie together, in few pictures.</summary>
    private Sprite MakeSprite(IconFile file)
    {
        (IconPage, Int2)? room = null;
        return new Sprite(new Vector2(file.Width, file.Height), Show, _hasWindow ? Prepare : null)
        {
            Name = file.Name, Pivot = file.Pivot, Border = file.Border,
        };

        (Texture, Vector2) Show()
        {
            var (page, place) = room ??= FindRoom(file);
            page.Show(file, place);
            return (page, new Vector2(place.X, place.Y));
        }

        void Prepare()
        {
            var (page, place) = room ??= FindRoom(file);
            page.Prepare(file, place);
        }
    }

    private (IconPage Page, Int2 Place) FindRoom(IconFile file)
    {
        if (file.Width > IconPage.LargestShared || file.Height > IconPage.LargestShared)
            return (AddPage(new IconPage(file.Name, file.Width, file.Height, isShared: false)), default);
        // Older pages are at rest.
        if (_shared?.FindRoom(file) is { } place)
            return (_shared, place);
        _shared = AddPage(new IconPage("Icons " + _pages.Count, IconPage.SharedSize, IconPage.SharedSize, isShared: true));
        return (_shared, _shared.FindRoom(file)!.Value);
    }

    /// <summary>A picture that holds nothing else, so that it can be repeated.</summary>
    private IconPage MakePage(IconFile file)
    {
        var page = AddPage(new IconPage(file.Name, file.Width, file.Height, isShared: false));
        page.Show(file, default);
        return page;
    }

    private IconPage AddPage(IconPage page)
    {
        page.Detail = _detail;
        _pages.Add(page);
        return page;
    }
}
