using System.Collections.Generic;

namespace Engine.Rendering;

/// <summary>Finds room for small pictures in a large one: they stand side by side on shelves.</summary>
internal sealed class ShelfPacker(int width, int height)
{
    private readonly List<Shelf> _shelves = [];
    private int _top;

    public int Width { get; } = width;
    public int Height { get; private set; } = height;

    public void Grow() => Height *= 2;

    public Int2? Place(int width, int height)
    {
        var best = -1;
        for (var i = 0; i < _shelves.Count; i++)
            if (_shelves[i].Fits(Width, width, height) && (best < 0 || _shelves[i].Height < _shelves[best].Height))
                best = i;
        if (best < 0)
        {
            if (width > Width || _top + height > Height)
                return null;
            best = _shelves.Count;
            _shelves.Add(new Shelf(_top, height));
            _top += height;
        }
        var shelf = _shelves[best];
        _shelves[best] = shelf with { Used = shelf.Used + width };
        return new Int2(shelf.Used, shelf.Y);
    }

    private readonly record struct Shelf(int Y, int Height, int Used = 0)
    {
        /// <summary>A shelf takes nothing that would waste a third of its height.</summary>
        public bool Fits(int total, int width, int height) => Used + width <= total && height <= Height && height * 3 >= Height * 2;
    }
}
