/*
 * Lays out a grid in which each cell has its own camera, drawing its model into its own part of
 * the picture. The models stand far apart in one shared world, under one sun. A further camera
 * draws the labels over all cells from a canvas measured in the sheet's pixels. The constructor
 * sets up sun, canvas and label camera, and Show then fills one cell at a time.
 */
using Engine.Rendering;
using Engine.Ui;
using UI.LevelUI;

namespace Larkmere.Tests.Pictures;

/// <summary>Many small pictures side by side, each of a model of its own on a tile of land, with a line below it.</summary>
internal sealed class ContactSheet
{
    public const int Width = 240, Height = 220;

    private readonly int _columns, _rows;
    private readonly Transform _labels;

    public ContactSheet(int columns, int rows)
    {
        (_columns, _rows) = (columns, rows);
        new SceneObject("Sun").Add<Sun>();
        // Labels lie on layer 5, which only this camera draws. It comes after the cells' cameras
        // and clears depth alone, so their pictures stay visible beneath the text.
        var camera = AddCamera("Labels", 5, new Vector3(0, 0, -10));
        (camera.Orthographic, camera.Clear, camera.Depth) = (true, CameraClear.Depth, 1);
        var canvas = new SceneObject("Labels", null, rect: true) { Layer = 5 }.Add<Canvas>();
        canvas.Add<CanvasScaler>().Reference = new Vector2(columns * Width, rows * Height);
        _labels = canvas.Transform;
    }

    /// <summary>Copies a template into a cell, counted from the upper left.</summary>
    public SceneObject Show(int cell, string template, string label, float heading = 0)
    {
        // Cells run along the rows: with 8 columns, cell 9 is column 1 of row 1.
        var (column, row) = (cell % _columns, cell / _columns);
        // Models stand 50 apart, so the narrow view and the far limit of 40 keep neighbours out of
        // a cell's picture.
        var place = new Vector3(cell * 50, 0, 0);
        var camera = AddCamera(label, 0, default);
        (camera.FieldOfView, camera.Far, camera.Background) = (30, 40, new Color(0.36f, 0.62f, 0.80f));
        // The viewport counts from the bottom but rows count from the top, hence the reversal: of
        // two rows, row 0 starts at 0.5 and row 1 at 0.
        camera.ViewportRect = new Rect((float)column / _columns, 1 - (row + 1f) / _rows, 1f / _columns, 1f / _rows);
        camera.Transform.EulerAngles = new Vector3(38, 0, 0);
        // Steps back 12 along the view from a point just above the ground, which keeps the model
        // in the middle whatever the tilt.
        camera.Transform.Position = place + new Vector3(0, 0.8f, 0) - camera.Transform.Forward * 12;
        // Downward is negative, and the line's middle lies 16 above the cell's lower edge: cell 9
        // with 8 columns gives x 360 and y -424.
        Write(label, (column + 0.5f) * Width, -(row + 1) * Height + 16);

        // Terrain and biomes are land themselves, so a tile below them would overlap. The label
        // decides this, not the template.
        if (!label.StartsWith("Terrain", StringComparison.Ordinal) && !label.StartsWith("Biome", StringComparison.Ordinal))
            EngineObject.Copy(Assets.Load<SceneObject>("models/TerrainPlain")!, place, Quaternion.Identity);
        var made = EngineObject.Copy(Assets.Load<SceneObject>(template)!, place, Maths.Euler(0, heading, 0));
        OwnerColor.Put(made, new Color32(61, 139, 255));
        return made;
    }

    private void Write(string label, float x, float y)
    {
        var text = new SceneObject(label, _labels) { Layer = 5 }.Add<Text>();
        (text.Value, text.Size, text.Align) = (label, 17, Alignment.Center);
        var rect = text.RectTransform;
        // Anchored to the upper left corner of the canvas, from which the positions are counted.
        rect.AnchorMin = rect.AnchorMax = new Vector2(0, 1);
        (rect.AnchoredPosition, rect.SizeDelta) = (new Vector2(x, y), new Vector2(Width, 24));
    }

    private static Camera AddCamera(string name, int layer, Vector3 position)
    {
        var camera = new SceneObject(name).Add<Camera>();
        camera.Layers = LayerMask.Of(layer);
        camera.Transform.Position = position;
        return camera;
    }
}
