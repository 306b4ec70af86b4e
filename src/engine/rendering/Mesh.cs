/*
 * Holds the vertex channels and the triangle indices of a shape, and measures boxes around them on
 * demand. Access goes through All, which first runs a waiting fill, so even reading a count can
 * write the whole mesh. Vertices are written first, because the other Write methods take their
 * length from them. Writers set IsChanged, and new vertices also drop the measured boxes. Forget
 * throws the channels away and puts the recipe back in line, so that the next access writes them
 * again.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>A shape of triangles. Lists are copied in and out.</summary>
public sealed class Mesh : EngineObject
{
    /// <summary>
    /// Indices are stored as ushort; the highest index of a full mesh is 65534, which fits.
    /// </summary>
    public const int MaxVertices = 65535;
    public const int UvChannels = 4;

    /// <summary>
    /// Read this through All, or a waiting fill is missed.
    /// </summary>
    private Channels _channels = new();
    /// <summary>
    /// The recipe stays for refills after Forget; the fill is set only while it waits to be run.
    /// </summary>
    private Action? _recipe, _fill;
    private Bounds? _bounds;
    private Bounds[]? _jointBounds;

    public string Name { get; set; } = "";
    public int VertexCount => All.Vertices.Count;
    public Bounds Bounds => _bounds ??= MeasureBounds();

    public int SubMeshCount
    {
        get => All.Triangles.Count;
        set
        {
            // New submeshes start without indices. Going from 3 to 1 removes the last two together
            // with their indices.
            while (All.Triangles.Count < value)
                All.Triangles.Add(default);
            if (value < All.Triangles.Count)
                All.Triangles.RemoveRange(value, All.Triangles.Count - value);
            IsChanged = true;
        }
    }

    /// <summary>For each joint the box around the vertices that follow it, in its own space.</summary>
    internal Bounds[] JointBounds => _jointBounds ??= MeasureJoints();

    internal int SortId { get; } = SortIds.Next();
    /// <summary>The screen's memory holds an older state.</summary>
    internal bool IsChanged { get; set; } = true;
    internal bool IsDynamic { get; private set; }
    /// <summary>What the draw backend keeps for this mesh.</summary>
    internal object? Uploaded { get; set; }

    internal ReadOnlySpan<Vector3> Vertices => All.Vertices.Items;
    /// <summary>Channels that do not fit the vertices read as missing.</summary>
    internal ReadOnlySpan<Vector3> Normals => Fitting(All.Normals);
    internal ReadOnlySpan<Vector4> Tangents => Fitting(All.Tangents);
    internal ReadOnlySpan<Color32> Colors => Fitting(All.Colors);
    internal ReadOnlySpan<Vector4> Uv(int channel) => Fitting(All.Uv[channel]);
    internal ReadOnlySpan<ushort> Triangles(int subMesh) => All.Triangles[subMesh].Items;

    private Channels All
    {
        get
        {
            if (_fill is { } fill)
            {
                // Cleared before the call, since the fill writes through All itself and would
                // otherwise start itself again without end.
                _fill = null;
                fill();
            }
            return _channels;
        }
    }

    /// <summary>What writes the mesh is called when somebody first wants to know it: most models are never seen.</summary>
    internal void FillWhenNeeded(Action fill) => _recipe = _fill = fill;

    /// <summary>Gives back the memory of a model that will hardly be seen again. Whoever wants to know it after all has it written anew.</summary>
    internal void Forget()
    {
        // Without a recipe the content could not be restored, and while a fill still waits there
        // is nothing to give back.
        if (_recipe == null || _fill != null)
            return;
        (_channels, _fill) = (new Channels(), _recipe);
        RenderingModule.Free(this);
    }

    /// <summary>The caller writes the channel; the vertices come first, since they give the count.</summary>
    internal Span<Vector3> WriteVertices(int count)
    {
        // Checked before anything changes, so a refused count leaves the mesh as it was.
        if (count > MaxVertices)
            throw new ArgumentException($"Mesh '{Name}' cannot hold {count} vertices; {MaxVertices} is the most.");
        (_bounds, _jointBounds) = (null, null);
        IsChanged = true;
        // Other channels keep their old length. With 8 vertices and 4 old normals, Normals reads
        // as empty until they are written again.
        return All.Vertices.Resize(count);
    }
    internal Span<Vector3> WriteNormals() => Write(ref All.Normals);
    internal Span<Vector4> WriteTangents() => Write(ref All.Tangents);
    internal Span<Color32> WriteColors() => Write(ref All.Colors);
    internal Span<Vector4> WriteUv(int channel) => Write(ref All.Uv[channel]);
    /// <summary>
    /// The submesh must exist already; SetTriangles adds missing ones, this does not.
    /// </summary>
    internal Span<ushort> WriteTriangles(int subMesh, int count)
    {
        IsChanged = true;
        // The list's indexer would give a copy of the channel, and resizing that would not reach
        // the list; the span gives the entry itself.
        return CollectionsMarshal.AsSpan(All.Triangles)[subMesh].Resize(count);
    }

    public void Clear()
    {
        WriteVertices(0);
        SubMeshCount = 1;
        // Setting the count to 1 keeps the indices of submesh 0, so they are emptied separately.
        WriteTriangles(0, 0);
        All.Normals.Resize(0);
        All.Tangents.Resize(0);
        All.Colors.Resize(0);
        for (var i = 0; i < UvChannels; i++)
            All.Uv[i].Resize(0);
    }

    /// <summary>Whether each vertex has a coordinate in the channel.</summary>
    public bool HasUv(int channel) => All.Uv[channel].Count == VertexCount;
    public int IndexCount(int subMesh) => All.Triangles[subMesh].Count;

    /// <summary>Tells that it will be rewritten often.</summary>
    public void MarkDynamic() => IsDynamic = true;

    public void GetVertices(List<Vector3> into) => All.Vertices.Get(into);
    public void SetVertices(List<Vector3> from) => CollectionsMarshal.AsSpan(from).CopyTo(WriteVertices(from.Count));
    public void GetNormals(List<Vector3> into) => All.Normals.Get(into);
    /// <summary>
    /// The length comes from the list, not from the vertices; a channel that does not match them
    /// reads as missing inside the engine.
    /// </summary>
    public void SetNormals(List<Vector3> from) => Set(ref All.Normals, from);
    public void GetTangents(List<Vector4> into) => All.Tangents.Get(into);
    public void SetTangents(List<Vector4> from) => Set(ref All.Tangents, from);
    public void GetColors(List<Color32> into) => All.Colors.Get(into);
    public void SetColors(List<Color32> from) => Set(ref All.Colors, from);
    public void GetUv(int channel, List<Vector4> into) => All.Uv[channel].Get(into);
    public void SetUv(int channel, List<Vector4> from) => Set(ref All.Uv[channel], from);

    /// <summary>
    /// Drops z and w, which the overload for Vector2 lists sets to 0.
    /// </summary>
    public void GetUv(int channel, List<Vector2> into)
    {
        into.Clear();
        foreach (var uv in All.Uv[channel].Items)
            into.Add(new Vector2(uv.X, uv.Y));
    }

    public void SetUv(int channel, List<Vector2> from)
    {
        var uv = All.Uv[channel].Resize(from.Count);
        for (var i = 0; i < uv.Length; i++)
            uv[i] = new Vector4(from[i], 0, 0);
        IsChanged = true;
    }

    public void GetTriangles(int subMesh, List<int> into)
    {
        into.Clear();
        foreach (var index in Triangles(subMesh))
            into.Add(index);
    }

    public void SetTriangles(int subMesh, List<int> from)
    {
        if (from.Count % 3 != 0)
            throw new ArgumentException($"Mesh '{Name}' got {from.Count} indices, which is no number of whole triangles.");
        // Submeshes skipped over stay empty: setting 2 on a mesh that has only 0 also creates 1.
        if (subMesh >= SubMeshCount)
            SubMeshCount = subMesh + 1;
        var triangles = WriteTriangles(subMesh, from.Count);
        for (var i = 0; i < triangles.Length; i++)
            triangles[i] = checked((ushort)from[i]);
    }

    /// <summary>
    /// Copying runs a waiting fill of this mesh. The copy has no recipe, so Forget leaves it alone.
    /// </summary>
    internal override EngineObject CopyWhole()
    {
        var copy = new Mesh();
        copy.CopyFrom(this);
        return copy;
    }

    internal override void End() => RenderingModule.Free(this);

    internal void CopyFrom(Mesh other)
    {
        // Besides emptying, this drops both kinds of boxes and sets IsChanged, which the channel
        // copies below do not do. It would empty the source as well if a mesh were given itself.
        Clear();
        Name = other.Name;
        IsDynamic = other.IsDynamic;
        Copy(other.All.Vertices, ref All.Vertices);
        Copy(other.All.Normals, ref All.Normals);
        Copy(other.All.Tangents, ref All.Tangents);
        Copy(other.All.Colors, ref All.Colors);
        for (var i = 0; i < UvChannels; i++)
            Copy(other.All.Uv[i], ref All.Uv[i]);
        // The entries must exist before WriteTriangles can fill them.
        SubMeshCount = other.SubMeshCount;
        for (var i = 0; i < SubMeshCount; i++)
            other.Triangles(i).CopyTo(WriteTriangles(i, other.Triangles(i).Length));
        _bounds = null;
    }

    private static void Copy<T>(MeshChannel<T> from, ref MeshChannel<T> to) => from.Items.CopyTo(to.Resize(from.Count));

    /// <summary>
    /// An empty span stands for a missing channel, so readers need not compare lengths.
    /// </summary>
    private ReadOnlySpan<T> Fitting<T>(MeshChannel<T> channel) => channel.Count == VertexCount ? channel.Items : default;

    private Span<T> Write<T>(ref MeshChannel<T> channel)
    {
        IsChanged = true;
        return channel.Resize(VertexCount);
    }

    private void Set<T>(ref MeshChannel<T> channel, List<T> from)
    {
        channel.Set(from);
        IsChanged = true;
    }

    private Bounds MeasureBounds()
    {
        if (VertexCount == 0)
            return default;
        // Starting at a vertex rather than at zero keeps the origin out of the box: (1, 0, 0) and
        // (3, 2, 0) give just those two corners.
        Vector3 min = Vertices[0], max = min;
        foreach (var vertex in Vertices)
        {
            min = Vector3.Min(min, vertex);
            max = Vector3.Max(max, vertex);
        }
        return Bounds.FromMinMax(min, max);
    }

    private Bounds[] MeasureJoints()
    {
        var boxes = new List<Bounds?>();
        // The x of channel 3 holds the joint's number. If the channel does not fit the vertices,
        // the result has no boxes.
        var joints = Uv(3);
        for (var i = 0; i < joints.Length; i++)
        {
            var joint = (int)joints[i].X;
            // Grows up to the highest joint met. With joints 0 and 2 in use there are three
            // entries, and entry 1 ends as the default box.
            while (boxes.Count <= joint)
                boxes.Add(null);
            // Null marks a joint without vertices so far; its box begins at the first one instead
            // of growing from the origin.
            boxes[joint] = boxes[joint]?.Including(Vertices[i]) ?? new Bounds(Vertices[i], default);
        }
        return [.. boxes.ConvertAll(box => box ?? default)];
    }

    /// <summary>What is known of each vertex, and how they make triangles.</summary>
    private sealed class Channels
    {
        public readonly MeshChannel<Vector4>[] Uv = new MeshChannel<Vector4>[UvChannels];
        /// <summary>
        /// One empty submesh from the start, so submesh 0 can be written at once.
        /// </summary>
        public readonly List<MeshChannel<ushort>> Triangles = [default];
        /// <summary>
        /// Fields rather than properties, because the writers take them by reference to resize them
        /// in place.
        /// </summary>
        public MeshChannel<Vector3> Vertices, Normals;
        public MeshChannel<Vector4> Tangents;
        public MeshChannel<Color32> Colors;
    }
}
