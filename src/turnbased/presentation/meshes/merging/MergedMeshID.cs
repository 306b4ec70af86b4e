namespace Tavu.Render.MeshMerge;

/// <summary>Names one piece of a merged mesh, so that it can be taken out again. None is ever given out twice.</summary>
public readonly record struct MergedMeshID(ushort GroupID, uint ID)
{
    public bool IsValid => GroupID != 0 && ID != 0;

    public static MergedMeshID GetInvalid() => default;

    public override int GetHashCode() => (int)(ID ^ (uint)GroupID << 24);
    public override string ToString() => $"GID: {GroupID}, ID: {ID}";
}

/// <summary>Two small numbers in the place of one.</summary>
public readonly record struct DoubleShortID(uint ID)
{
    public DoubleShortID(ushort subID1, ushort subID2) : this((uint)(subID1 | subID2 << 16)) { }

    public ushort SubID1 => (ushort)ID;
    public ushort SubID2 => (ushort)(ID >> 16);
}
