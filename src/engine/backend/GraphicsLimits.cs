using System.Collections.Generic;

namespace Engine.Backend;

/// <summary>What the graphics driver can do at most. The window library does not tell, so the driver is asked.</summary>
internal static unsafe class GraphicsLimits
{
    private const int MaxTextureSize = 0x0D33;
    private const int MaxColorTextureSamples = 0x910E;

    public static void AddTo(Dictionary<string, string> facts)
    {
        var getInteger = GraphicsDriver.Find("glGetIntegerv");
        if (getInteger == 0)
            return;
        facts["Graphics largest texture"] = $"{Ask(MaxTextureSize)}";
        facts["Graphics samples"] = $"{Ask(MaxColorTextureSamples)}";

        int Ask(int limit)
        {
            var value = 0;
            ((delegate* unmanaged<int, int*, void>)getInteger)(limit, &value);
            return value;
        }
    }
}
