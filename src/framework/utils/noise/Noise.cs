using System.Buffers.Binary;

namespace Tavu.NoiseGen;

/// <summary>Seeded simplex noise in space. Any number of threads may evaluate one instance.</summary>
public sealed class Noise
{
    private const int RandomSize = 256;
    private const double F3 = 1.0 / 3;
    private const double G3 = 1.0 / 6;

    /// <summary>Each number below 256 once. All maps grow from this order: another one would change every seed.</summary>
    private static readonly int[] Source =
    [
        151, 160, 137, 91, 90, 15, 131, 13, 201, 95, 96, 53, 194, 233, 7, 225, 140, 36, 103, 30, 69, 142, 8, 99, 37, 240, 21, 10, 23, 190, 6, 148,
        247, 120, 234, 75, 0, 26, 197, 62, 94, 252, 219, 203, 117, 35, 11, 32, 57, 177, 33, 88, 237, 149, 56, 87, 174, 20, 125, 136, 171, 168, 68, 175,
        74, 165, 71, 134, 139, 48, 27, 166, 77, 146, 158, 231, 83, 111, 229, 122, 60, 211, 133, 230, 220, 105, 92, 41, 55, 46, 245, 40, 244, 102, 143, 54,
        65, 25, 63, 161, 1, 216, 80, 73, 209, 76, 132, 187, 208, 89, 18, 169, 200, 196, 135, 130, 116, 188, 159, 86, 164, 100, 109, 198, 173, 186, 3, 64,
        52, 217, 226, 250, 124, 123, 5, 202, 38, 147, 118, 126, 255, 82, 85, 212, 207, 206, 59, 227, 47, 16, 58, 17, 182, 189, 28, 42, 223, 183, 170, 213,
        119, 248, 152, 2, 44, 154, 163, 70, 221, 153, 101, 155, 167, 43, 172, 9, 129, 22, 39, 253, 19, 98, 108, 110, 79, 113, 224, 232, 178, 185, 112, 104,
        218, 246, 97, 228, 251, 34, 242, 193, 238, 210, 144, 12, 191, 179, 162, 241, 81, 51, 145, 235, 249, 14, 239, 107, 49, 192, 214, 31, 181, 199, 106, 157,
        184, 84, 204, 176, 115, 121, 50, 45, 127, 4, 150, 254, 138, 236, 205, 93, 222, 114, 67, 29, 24, 72, 243, 141, 128, 195, 78, 66, 215, 61, 156, 180,
    ];

    private static readonly int[][] Grad3 =
    [
        [1, 1, 0], [-1, 1, 0], [1, -1, 0], [-1, -1, 0],
        [1, 0, 1], [-1, 0, 1], [1, 0, -1], [-1, 0, -1],
        [0, 1, 1], [0, -1, 1], [0, 1, -1], [0, -1, -1],
    ];

    /// <summary>The permutation twice in a row, so that sums of two entries need no wrapping.</summary>
    private int[] _random = [];

    public Noise(int seed = 0) => Randomize(seed);

    public void Randomize(int seed)
    {
        byte[] bytes = [];
        UnpackLittleUint32(seed, ref bytes);
        var key = bytes[0] ^ bytes[1] ^ bytes[2] ^ bytes[3];

        var random = new int[RandomSize * 2];
        for (var i = 0; i < random.Length; i++)
            random[i] = Source[i % RandomSize] ^ key;
        _random = random;
    }

    /// <summary>About -1 to 1.</summary>
    public float Evaluate(Vector3 point)
    {
        double x = point.X, y = point.Y, z = point.Z;

        // The skewed cell that holds the point, and the point's place in it.
        var skew = (x + y + z) * F3;
        var i = FastFloor(x + skew);
        var j = FastFloor(y + skew);
        var k = FastFloor(z + skew);
        var unskew = (i + j + k) * G3;
        x -= i - unskew;
        y -= j - unskew;
        z -= k - unskew;

        // The way from corner (0, 0, 0) to (1, 1, 1) goes first along the largest part, last along the smallest.
        int i1, j1, k1, i2, j2, k2;
        if (x >= y)
        {
            if (y >= z)
                (i1, j1, k1, i2, j2, k2) = (1, 0, 0, 1, 1, 0);
            else if (x >= z)
                (i1, j1, k1, i2, j2, k2) = (1, 0, 0, 1, 0, 1);
            else
                (i1, j1, k1, i2, j2, k2) = (0, 0, 1, 1, 0, 1);
        }
        else
        {
            if (y < z)
                (i1, j1, k1, i2, j2, k2) = (0, 0, 1, 0, 1, 1);
            else if (x < z)
                (i1, j1, k1, i2, j2, k2) = (0, 1, 0, 0, 1, 1);
            else
                (i1, j1, k1, i2, j2, k2) = (0, 1, 0, 1, 1, 0);
        }

        i &= 255;
        j &= 255;
        k &= 255;
        var sum = Corner(i, j, k, x, y, z)
            + Corner(i + i1, j + j1, k + k1, x - i1 + G3, y - j1 + G3, z - k1 + G3)
            + Corner(i + i2, j + j2, k + k2, x - i2 + 2 * G3, y - j2 + 2 * G3, z - k2 + 2 * G3)
            + Corner(i + 1, j + 1, k + 1, x - 1 + 3 * G3, y - 1 + 3 * G3, z - 1 + 3 * G3);
        return (float)sum * 32;
    }

    /// <summary>What one corner adds at the given distance from it.</summary>
    private double Corner(int i, int j, int k, double x, double y, double z)
    {
        var t = 0.6 - x * x - y * y - z * z;
        if (t <= 0)
            return 0;
        var gradient = Grad3[_random[i + _random[j + _random[k]]] % 12];
        t *= t;
        return t * t * Dot(gradient, x, y, z);
    }

    /// <summary>Faster than the library's floor; whole negative numbers come out one lower.</summary>
    public static int FastFloor(double value) => value >= 0 ? (int)value : (int)value - 1;

    public static double Dot(int[] gradient, double x, double y) => gradient[0] * x + gradient[1] * y;
    public static double Dot(int[] gradient, double x, double y, double z) => gradient[0] * x + gradient[1] * y + gradient[2] * z;
    public static double Dot(int[] gradient, double x, double y, double z, double t) => gradient[0] * x + gradient[1] * y + gradient[2] * z + gradient[3] * t;

    /// <summary>The four bytes of a number, lowest first.</summary>
    public static byte[] UnpackLittleUint32(int value, ref byte[] buffer)
    {
        if (buffer.Length < 4)
            Array.Resize(ref buffer, 4);
        BinaryPrimitives.WriteInt32LittleEndian(buffer, value);
        return buffer;
    }
}
