/*
 * Computes the vertices, normals, texture coordinates and triangles of a road around the middle of
 * its cell and writes them into a mesh. Build adds a strip for each connected side, then AddMiddle
 * picks a fixed piece or a fan by what FindWidestGap returns. Every vertex passes through Add,
 * which lifts it onto the terrain. All parts append to the same lists, which are never emptied, so
 * an instance serves for one Build.
 */
using Engine.Rendering;

namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>
/// Builds the road of one cell: a winding strip to each side that it leads to, and a piece in the middle that joins them. Which
/// piece fits depends on the widest gap between the strips. Texture coordinates run along the road and, from -1 to 1, across it.
/// </summary>
internal sealed class RoadMesh(RoadPreset preset, ABaseCell cell, float innerHexRadius, IRandom random)
{
    private const int Sides = 6;
    private const float Sine60 = 0.8660254f;
    /// <summary>Just above the ground.</summary>
    private const float Height = 0.01f;

    private readonly float _width = preset.RoadWidth;
    private readonly List<Vector3> _vertices = [];
    private readonly List<Vector3> _normals = [];
    private readonly List<Vector2> _uvs = [];
    private readonly List<int> _triangles = [];

    public Mesh Build(bool[] connected, Mesh? mesh)
    {
        for (var direction = 0; direction < Sides; direction++)
            if (connected[direction])
                AddStrip(direction);
        AddMiddle(connected);

        // A mesh from an earlier build is filled again. It is emptied first, since its old
        // triangles could point past the end of a shorter list of vertices.
        mesh ??= new Mesh { Name = "Road" };
        mesh.Clear();
        mesh.SetVertices(_vertices);
        mesh.SetUv(0, _uvs);
        mesh.SetColors([.. _vertices.Select(_ => new Color32(255, 255, 255))]);
        mesh.SetNormals(_normals);
        mesh.SetTriangles(0, _triangles);
        return mesh;
    }

    private void AddStrip(int direction)
    {
        var (first, segments) = (_vertices.Count, preset.RoadSegments);
        var along = Turned(0, 1, direction * 60);
        var across = new Vector3(along.Z, 0, -along.X) * (_width / 2);
        // The strip starts at the side of a hexagon whose corners lie one road width from the
        // middle. With width 1 it starts at 0.866, and its corners, 0.5 to either side, are
        // exactly 1 away, where AddFan puts its corners too.
        var (start, end) = (along * Sine60 * _width, along * innerHexRadius);
        for (var i = 0; i <= segments; i++)
        {
            var center = start + (end - start) * i / segments;
            // The first and last rows stay in line, to meet the middle piece and the strip of the
            // next cell.
            if (i > 0 && i < segments)
                center -= across * (random.NextFloat(2) - 1) * preset.MaxDisplacement;
            Add(center + across, new Vector2((float)i / segments, -1), center);
            Add(center - across, new Vector2((float)i / segments, 1), center);
            // 0 and 1 are the right and left of this row, 2 and 3 those of the next, which the
            // following round adds. The last row has no next one.
            if (i < segments)
                AddTriangles(first + i * 2, [0, 1, 2, 1, 3, 2]);
        }
    }

    private void AddMiddle(bool[] connected)
    {
        var (gap, start) = FindWidestGap(connected);
        var (w, h) = (_width, Sine60 * _width);
        switch (gap)
        {
            // No road at all: a straight piece five widths long, at a fixed slant.
            case 6:
                AddPiece(45,
                    [(-w / 2, -2 * w, 1), (w / 2, -2 * w, -1), (-w / 2, 2 * w, 1), (w / 2, 2 * w, -1), (0, 2 * w, 0), (-w / 3, 2.5f * w, 1),
                     (w / 3, 2.5f * w, 1), (w / 2, 2 * w, 1), (0, -2 * w, 0), (w / 2, -2 * w, 1), (w / 3, -2.5f * w, 1), (-w / 3, -2.5f * w, 1)],
                    [0, 2, 3, 1, 0, 3, 4, 2, 5, 4, 5, 6, 4, 6, 7, 8, 9, 10, 8, 10, 11, 8, 11, 0]);
                break;
            // One road, at side start + 5. The piece is open at 180 degrees before it is turned: a
            // lone road to side 3 gives start 4 and an angle of 360, so the opening stays at 180,
            // which is side 3.
            case 5:
                AddPiece(60 * start + 120,
                    [(w / 2, -h, 1), (0, -h, 0), (-w / 2, -h, 1), (-w / 3, 0, 1), (0, h / 3, 1), (w / 3, 0, 1)],
                    [1, 2, 3, 1, 3, 4, 1, 4, 5, 1, 5, 0]);
                break;
            // Two roads next to each other, at start + 4 and start + 5. They meet the edges that
            // lie at 180 and 240 degrees before the turn.
            case 4:
                AddPiece(60 * start + 60,
                    [(w / 2, -h, 1), (-w / 2, -h, -1), (-w, 0, 1), (-w / 2, w - h, 1), (w / 2, h - w, 1)],
                    [0, 1, 4, 1, 2, 3, 3, 4, 1]);
                break;
            // Roads at start + 3 and start + 5, perhaps with one between. With three roads the
            // fourth corner is the middle of a strip and gets 0; with two it lies on the border
            // and gets -1.
            case 3:
                AddPiece(60 * start,
                    [(-w / 4, -w / 4, 0), (w / 2, -h, 1), (-w / 2, -h, -1), (-0.75f * w, -h / 2, connected.Count(road => road) == 3 ? 0 : -1),
                     (-w, 0, -1), (-w / 2, h, 1), (w / 4, w / 4, 1)],
                    [0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6, 0, 6, 1]);
                break;
            default:
                AddFan(connected);
                break;
        }
    }

    /// <summary>How many sides in a row have no road, and which is the first. Of equal gaps the first counts.</summary>
    private static (int Width, int Start) FindWidestGap(bool[] connected)
    {
        var (widest, start) = (0, 0);
        for (var i = 0; i < Sides;)
        {
            // Counting runs on from side 5 to side 0, so a gap across the end is found whole: with
            // a road to side 3 alone, side 0 gives 3, then side 4 gives 5 and wins.
            var gap = 0;
            while (gap < Sides && !connected[(i + gap) % Sides])
                gap++;
            if (gap > widest)
                (widest, start) = (gap, i);
            i += Math.Max(gap, 1);
        }
        return (widest, start);
    }

    /// <param name="angle">In degrees, clockwise from the north.</param>
    private void AddPiece(float angle, ReadOnlySpan<(float X, float Z, float V)> corners, ReadOnlySpan<int> triangles)
    {
        // Corners are numbered from the first vertex of the piece, so the triangles must be added
        // before the vertices raise the count.
        AddTriangles(_vertices.Count, triangles);
        foreach (var (x, z, v) in corners)
            Add(Turned(x, z, angle), new Vector2(0, v), Vector3.Zero);
    }

    /// <summary>Around the middle, over the corners between the strips; single gaps are bridged.</summary>
    private void AddFan(bool[] connected)
    {
        var first = _vertices.Count;
        Add(Vector3.Zero, Vector2.Zero, Vector3.Zero);
        var isRight = false;
        for (int position = 0, consumed = 0; consumed < Sides;)
        {
            var (isRoad, isNextRoad, wasRoad) = (connected[position % Sides], connected[(position + 1) % Sides], connected[(position + Sides - 1) % Sides]);
            // Side 0 can be the second half of a double gap. It is passed over without being
            // consumed, and the round ends by covering that gap from its first half.
            if (!isRoad && isNextRoad && !wasRoad)
            {
                position++;
                continue;
            }
            if (_vertices.Count == first + 1)
                AddCorner(position - 1);
            // The sign changes across a road and stays the same along a gap, so the edge of a gap
            // looks like the border of the road.
            isRight ^= isRoad;
            // A double gap is spanned by one triangle. Wider gaps have pieces of their own and do
            // not come here.
            var step = isRoad || isNextRoad ? 1 : 2;
            AddCorner(position + step - 1);
            AddTriangles(first, [0, _vertices.Count - first - 2, _vertices.Count - first - 1]);
            position += step;
            consumed += step;
        }

        void AddCorner(int number) => Add(Turned(0, _width, 60 * number + 30), new Vector2(0, isRight ? 1 : -1), Vector3.Zero);
    }

    /// <summary>The normals lean towards a point above the middle of the road, which makes it look round.</summary>
    private void Add(Vector3 place, Vector2 uv, Vector3 center)
    {
        // The terrain raises the place alone; the normals are computed as on level ground.
        _vertices.Add(place with { Y = Height + CellGround.HeightAt(cell, place) });
        _uvs.Add(uv);
        _normals.Add(Vector3.Normalize((center with { Y = preset.NormalsHeight }) - (place with { Y = Height })));
    }

    /// <summary>
    /// The corners of each triangle run clockwise seen from above; new ones must do the same to
    /// face the same way.
    /// </summary>
    private void AddTriangles(int first, ReadOnlySpan<int> corners)
    {
        foreach (var corner in corners)
            _triangles.Add(first + corner);
    }

    private static Vector3 Turned(float x, float z, float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new Vector3(x * cos + z * sin, 0, z * cos - x * sin);
    }
}
