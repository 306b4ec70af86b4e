using BenchmarkDotNet.Running;

namespace Larkmere.Benchmarks;

internal static class Program
{
    private static void Main(string[] arguments)
    {
        if (arguments is ["stages"])
            StageCosts.Print();
        else if (arguments is ["window", var scene])
            WindowCosts.Print(scene);
        else
            BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(arguments);
    }
}
