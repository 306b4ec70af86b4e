/*
 * Uploads a mesh into one vertex buffer and one index buffer and draws its parts from there.
 * Update must run before the first draw and again after changes: it makes buffers when the
 * channels differ or the room is too small, then rewrites all the data. A vertex array ties both
 * buffers to the attribute places, so a draw only has to enable it. MakeVertexBuffer and Update
 * must lay out the channels in the same order, since each works out the offsets for itself.
 */
using System;
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Rendering;
using Rlgl = Raylib_cs.Rlgl;
using ShaderAttributeDataType = Raylib_cs.ShaderAttributeDataType;

namespace Engine.Backend;

/// <summary>
/// The copy of a mesh in the memory of the graphics card. Each channel has its own stretch of one buffer, with some room
/// left in meshes that change, so that rewriting them costs one copy and no new buffer.
/// </summary>
internal sealed unsafe class GpuMesh : GpuObject
{
    /// <summary>
    /// The channels of the mesh take places 0 to 7; the four rows of an instance matrix take 8 to
    /// 11.
    /// </summary>
    public const uint InstanceLocation = 8;
    private const int ColorLocation = 3;

    private static readonly Vector4 White = Vector4.One;

    private uint _array, _vertices, _indices;
    /// <summary>
    /// Room is counted in vertices and indices, not bytes, and may be larger than what the mesh
    /// uses now.
    /// </summary>
    private int _vertexRoom, _indexRoom, _channels;
    private int[] _subMeshStarts = [];
    private bool _hasInstances;

    public void Update(Mesh mesh)
    {
        if (_array == 0)
            _array = Rlgl.LoadVertexArray();
        // The array records the attributes and the index buffer that are set while it is enabled,
        // so it comes before any work on the buffers.
        Rlgl.EnableVertexArray(_array);
        var channels = ChannelsOf(mesh);
        // ChannelsOf returns at least 1 and _channels starts at 0, so the first call makes the
        // buffer even for an empty mesh.
        if (channels != _channels || mesh.VertexCount > _vertexRoom)
            MakeVertexBuffer(mesh, channels);
        // These calls follow the attribute places 0, 1, 2, 3 and 4 onwards, the order in which
        // MakeVertexBuffer hands out the stretches. Swapping two would put data under the wrong
        // attribute.
        var start = 0;
        Write(mesh.Vertices, ref start);
        Write(mesh.Normals, ref start);
        Write(mesh.Tangents, ref start);
        Write(mesh.Colors, ref start);
        for (var i = 0; i < Mesh.UvChannels; i++)
            Write(mesh.Uv(i), ref start);
        WriteIndices(mesh);
        mesh.IsChanged = false;
    }

    public void Draw(Mesh mesh, int subMesh)
    {
        Rlgl.EnableVertexArray(_array);
        // The value for a disabled attribute belongs to the context and not to the vertex array,
        // so it is set again before each draw.
        if ((_channels & 1 << ColorLocation) == 0)
            UseWhite();
        Rlgl.DrawVertexArrayElements(_subMeshStarts[subMesh], mesh.Triangles(subMesh).Length, null);
    }

    /// <summary>Draws it once for each matrix of the buffer, from the first on.</summary>
    public void DrawInstances(Mesh mesh, int subMesh, uint buffer, int first, int count)
    {
        Rlgl.EnableVertexArray(_array);
        if ((_channels & 1 << ColorLocation) == 0)
            UseWhite();
        // An attribute takes its data from the buffer that is enabled when its pointer is set.
        Rlgl.EnableVertexBuffer(buffer);
        for (uint row = 0; row < 4; row++)
        {
            // The draw call takes only a count, so the first matrix is chosen by moving the
            // pointers: with first = 3, row 2 begins at byte 3 * 64 + 2 * 16 = 224.
            Rlgl.SetVertexAttribute(InstanceLocation + row, 4, Rlgl.FLOAT, false, sizeof(Matrix4x4), first * sizeof(Matrix4x4) + (int)row * sizeof(Vector4));
            // The vertex array remembers that a row is enabled and moves on once per instance, so
            // later draws change only the pointers.
            if (_hasInstances)
                continue;
            Rlgl.EnableVertexAttribute(InstanceLocation + row);
            Rlgl.SetVertexAttributeDivisor(InstanceLocation + row, 1);
        }
        _hasInstances = true;
        Rlgl.DrawVertexArrayElementsInstanced(_subMeshStarts[subMesh], mesh.Triangles(subMesh).Length, null, count);
    }

    protected override void Free()
    {
        if (_array == 0)
            return;
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_vertices);
        Rlgl.UnloadVertexBuffer(_indices);
        _array = 0;
    }

    /// <summary>One bit for each place of an attribute in the programs.</summary>
    private static int ChannelsOf(Mesh mesh)
    {
        // Bit 0 stands for the positions, which are taken as present without a check. A mesh with
        // normals and the first UV channel gives 1 + 2 + 16 = 19.
        var channels = 1;
        if (!mesh.Normals.IsEmpty)
            channels |= 1 << 1;
        if (!mesh.Tangents.IsEmpty)
            channels |= 1 << 2;
        if (!mesh.Colors.IsEmpty)
            channels |= 1 << ColorLocation;
        for (var i = 0; i < Mesh.UvChannels; i++)
            if (!mesh.Uv(i).IsEmpty)
                channels |= 1 << (4 + i);
        return channels;
    }

    private void MakeVertexBuffer(Mesh mesh, int channels)
    {
        if (_vertices != 0)
            Rlgl.UnloadVertexBuffer(_vertices);
        _vertexRoom = RoomFor(mesh, mesh.VertexCount);
        var size = 0;
        for (var i = 0; i < 8; i++)
            if ((channels & 1 << i) != 0)
                size += SizeOf(i) * _vertexRoom;
        // A buffer of at least one byte keeps an empty mesh from asking for a size of zero.
        _vertices = Rlgl.LoadVertexBuffer(null, Math.Max(size, 1), mesh.IsDynamic);
        Rlgl.EnableVertexBuffer(_vertices);
        var start = 0;
        for (var i = 0; i < 8; i++)
        {
            if ((channels & 1 << i) == 0)
            {
                // The array may still have this attribute enabled from an earlier set of channels,
                // pointing into the buffer that was unloaded.
                Rlgl.DisableVertexAttribute((uint)i);
                continue;
            }
            var isColor = i == ColorLocation;
            // Colors are four bytes that the card scales to 0 to 1, so 255 arrives as 1. The other
            // channels are plain floats, three or four of them by their size.
            Rlgl.SetVertexAttribute((uint)i, isColor ? 4 : SizeOf(i) / sizeof(float), isColor ? Rlgl.UNSIGNED_BYTE : Rlgl.FLOAT, isColor, SizeOf(i), start);
            Rlgl.EnableVertexAttribute((uint)i);
            start += SizeOf(i) * _vertexRoom;
        }
        _channels = channels;
    }

    private static int SizeOf(int location) => location switch
    {
        0 or 1 => sizeof(Vector3),
        ColorLocation => sizeof(Color32),
        _ => sizeof(Vector4),
    };

    /// <summary>
    /// A changing mesh of 4 vertices gets room for 4 + 2 = 6, so its normals begin at byte 6 * 12 =
    /// 72 and stay there until it outgrows 6.
    /// </summary>
    private static int RoomFor(Mesh mesh, int count) => mesh.IsDynamic ? count + count / 2 : count;

    /// <summary>
    /// An empty channel has no stretch in the buffer, so it leaves start alone. Others move it on
    /// by the whole room, not by the length written.
    /// </summary>
    private void Write<T>(ReadOnlySpan<T> channel, ref int start) where T : unmanaged
    {
        if (channel.IsEmpty)
            return;
        fixed (T* data = channel)
            Rlgl.UpdateVertexBuffer(_vertices, data, channel.Length * sizeof(T), start);
        start += _vertexRoom * sizeof(T);
    }

    private void WriteIndices(Mesh mesh)
    {
        if (_subMeshStarts.Length != mesh.SubMeshCount)
            _subMeshStarts = new int[mesh.SubMeshCount];
        var count = 0;
        for (var i = 0; i < mesh.SubMeshCount; i++)
        {
            // Starts are counted in indices, as the draw calls want them. Parts with 6 and 3
            // indices start at 0 and 6, and the second is written at byte 12.
            _subMeshStarts[i] = count;
            count += mesh.Triangles(i).Length;
        }
        // A smaller count keeps the old buffer; the draws read only as many indices as the mesh
        // has now.
        if (count > _indexRoom || _indices == 0)
        {
            if (_indices != 0)
                Rlgl.UnloadVertexBuffer(_indices);
            _indexRoom = RoomFor(mesh, count);
            _indices = Rlgl.LoadVertexBufferElement(null, Math.Max(_indexRoom * sizeof(ushort), 1), mesh.IsDynamic);
        }
        for (var i = 0; i < mesh.SubMeshCount; i++)
        {
            var triangles = mesh.Triangles(i);
            if (triangles.IsEmpty)
                continue;
            fixed (ushort* data = triangles)
                Rlgl.UpdateVertexBufferElements(_indices, data, triangles.Length * sizeof(ushort), _subMeshStarts[i] * sizeof(ushort));
        }
    }

    private static void UseWhite() => Rlgl.SetVertexAttributeDefault(ColorLocation, Unsafe.AsPointer(ref Unsafe.AsRef(in White)), (int)ShaderAttributeDataType.Vec4, 4);
}
