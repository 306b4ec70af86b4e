namespace Tavu.Core.Versions;

/// <summary>Anything with the four parts of a version number.</summary>
public interface IVersion : IComparable<IVersion>, IEquatable<IVersion>
{
    int Major { get; set; }
    int Minor { get; set; }
    int Patch { get; set; }
    int Build { get; set; }
}
