namespace Larkmere.Benchmarks; internal static class Program { private static void Main() { } }
