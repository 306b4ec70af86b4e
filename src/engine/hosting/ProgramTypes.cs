/*
 * Gathers the assemblies and their types once, on first use, and keeps both lists until the
 * process ends. A file is first judged by its reference table, so that only one that names the
 * engine gets loaded. The type list is built from the assembly list, and Lazy lets several threads
 * ask while one does the work.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using System.Runtime.Loader;

namespace Engine.Hosting;

/// <summary>All classes of the engine and of every assembly beside the program that refers to it.</summary>
internal static class ProgramTypes
{
    private static readonly Lazy<Assembly[]> _assemblies = new(() => [.. FindAssemblies()]);
    private static readonly Lazy<Type[]> _all = new(() => Assemblies.SelectMany(TypesOf).ToArray());

    public static IReadOnlyList<Assembly> Assemblies => _assemblies.Value;
    public static IReadOnlyList<Type> All => _all.Value;

    private static IEnumerable<Assembly> FindAssemblies()
    {
        var engine = typeof(ProgramTypes).Assembly;
        var engineName = engine.GetName().Name!;
        var beside = Directory.EnumerateFiles(AppContext.BaseDirectory, "*.dll")
            .Where(file => RefersTo(file, engineName))
            .Order(StringComparer.Ordinal)
            .Select(AssemblyLoadContext.Default.LoadFromAssemblyPath);
        // Taken before the files above are loaded, since their query runs only when the result is
        // enumerated.
        var loaded = AppDomain.CurrentDomain.GetAssemblies()
            .Where(a => !a.IsDynamic && a.GetReferencedAssemblies().Any(r => r.Name == engineName));
        // The engine does not refer to itself, so it is put in front here; of assemblies with the
        // same simple name the first stays.
        return beside.Concat(loaded).Prepend(engine).DistinctBy(a => a.GetName().Name);
    }

    private static bool RefersTo(string file, string name)
    {
        try
        {
            using var program = new PEReader(File.OpenRead(file));
            if (!program.HasMetadata)
                return false;
            var facts = program.GetMetadataReader();
            return facts.AssemblyReferences.Any(r => facts.StringComparer.Equals(facts.GetAssemblyReference(r).Name, name));
        }
        catch (BadImageFormatException)
        {
            return false;
        }
    }

    private static Type[] TypesOf(Assembly assembly)
    {
        try
        {
            return assembly.GetTypes();
        }
        catch (ReflectionTypeLoadException error)
        {
            // Types that failed to load are null in this array; OfType drops them.
            return error.Types.OfType<Type>().ToArray();
        }
    }
}
