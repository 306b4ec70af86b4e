using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>The enabled renderers, in no order; each knows its place, so that it leaves quickly.</summary>
internal sealed class RendererList
{
    private readonly List<Renderer> _renderers = [];

    public ReadOnlySpan<Renderer> All => CollectionsMarshal.AsSpan(_renderers);

    public void Add(Renderer renderer)
    {
        renderer.ListIndex = _renderers.Count;
        renderer.SortId = SortIds.Next();
        _renderers.Add(renderer);
    }

    public void Remove(Renderer renderer)
    {
        var last = _renderers[^1];
        _renderers[renderer.ListIndex] = last;
        last.ListIndex = renderer.ListIndex;
        _renderers.RemoveAt(_renderers.Count - 1);
    }
}
