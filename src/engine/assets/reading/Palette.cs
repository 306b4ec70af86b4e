/*
 * Looks up colours by name in one table merged from the content folders. The files are read at the
 * first question and the table is kept, so later changes on disk have no effect. Folders are taken
 * in order, and a name set again replaces the earlier colour.
 */
using System;
using System.Collections.Generic;
using System.IO;

namespace Engine;

/// <summary>The colours that content calls by name: "colours.json" of the content folders, where a later one may change those before it.</summary>
internal sealed class Palette(IReadOnlyList<string> folders, Action<ContentProblem> report)
{
    private const string FileName = "colours.json";

    private readonly Lazy<Dictionary<string, Color>> _colours = new(() => Read(folders, report));

    public bool TryGet(string name, out Color colour) => _colours.Value.TryGetValue(name, out colour);

    private static Dictionary<string, Color> Read(IReadOnlyList<string> folders, Action<ContentProblem> report)
    {
        var colours = new Dictionary<string, Color>();
        foreach (var folder in folders)
        {
            var file = Path.Combine(folder, FileName);
            if (!File.Exists(file))
                continue;
            // A bad colour ends the reading of its own file only: the colours before it stay, and
            // the next folder is still read.
            try
            {
                foreach (var value in JsonContent.Parse(File.ReadAllText(file), new ContentPlace(FileName, 1)).Items)
                    colours[value.Name] = Color.TryParse(value.Text, out var colour) ? colour : throw value.Expected("a colour like \"#FFC93C\"");
            }
            catch (ContentError error)
            {
                report(new ContentProblem(error.Place, error.Message));
            }
        }
        return colours;
    }
}
