namespace Tavu.Core.Versions;

/// <summary>The version of the running game; the root holds it.</summary>
public sealed class GameVersion : DataAsset, IVersion
{
    [Authored] private Version _version;

    public Version Version => _version;
    public int Major { get => _version.Major; set => _version.Major = value; }
    public int Minor { get => _version.Minor; set => _version.Minor = value; }
    public int Patch { get => _version.Patch; set => _version.Patch = value; }
    public int Build { get => _version.Build; set => _version.Build = value; }

    public int CompareTo(IVersion? other) => _version.CompareTo(other);
    public bool Equals(IVersion? other) => _version.Equals(other);
    public override bool Equals(object? obj) => _version.Equals(obj);
    public override int GetHashCode() => _version.GetHashCode();

    public string GetString(int depth = 3, string? prefix = "", string? zeros = "003") => _version.GetString(depth, prefix, zeros);

    /// <summary>The first three parts as one number; minor and patch up to 999.</summary>
    public int GetCode() => Major * 1_000_000 + Minor * 1_000 + Patch;
}
