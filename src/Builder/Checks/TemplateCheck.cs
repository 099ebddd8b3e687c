/*
 * Checks the user interface templates against the compiled game before anything is packed. Make
 * loads every template into memory by key, lets CompiledGame read each one, and reports what it
 * finds as content errors. Further passes over the same texts look for obsolete components, wrong
 * names and full-screen windows without a title. Sought supplies the keys and files, and
 * Components the classes with their lines.
 */
using System.Text.RegularExpressions;

namespace Ardo.Builder.Checks;

/// <summary>Reports templates whose components, fields and settings don't match the game's classes.</summary>
public sealed partial class TemplateCheck : BuildStep
{
    public override string Name => "templates";
    /// <summary>
    /// The compiled game belongs to the sources, so a changed class reruns the check even if no
    /// template changed.
    /// </summary>
    public override IReadOnlyList<string> Sources => ["builtin/**/*.ui", "bundle/**/*.ui", "look/styles.ui", .. CompiledGame.Files];
    public override BuildPhase Phase => BuildPhase.AssetChecks;

    public override void Make(StepFiles files)
    {
        var contentIndex = new ContentIndex(files);
        var game = new CompiledGame(files.Made);
        // Keys ignore case and must be unique over all roots, since ToDictionary throws on a
        // duplicate. The file bundle/shop/Main.ui gets the key "bundle/shop/Main", while a file
        // below builtin gets no prefix.
        Dictionary<string, string> sources = Sought(files).ToDictionary(StringComparer.OrdinalIgnoreCase);
        Dictionary<string, string> texts = sources.ToDictionary(source => source.Key, source => File.ReadAllText(source.Value),
            StringComparer.OrdinalIgnoreCase);
        // The lookup passed to Read lets one template refer to another by key and yields null for
        // an unknown key. Distinct drops findings that agree in key, line and text.
        foreach ((string key, int line, string text) in texts.SelectMany(text => game.Read(text.Key, text.Value, texts.GetValueOrDefault)).Distinct())
            // The content isn't packed yet, so the game reports every file as missing. Only files that don't exist in the sources either are errors.
            if (!contentIndex.HasFile(text.Split(' ')[^1].Trim('"')))
                files.Report(new ContentError(sources.GetValueOrDefault(key, key), line, text));
        IReadOnlyDictionary<string, string> old = game.ObsoleteComponents();
        foreach ((string key, int line, string component) in texts.SelectMany(Components).Where(found => old.ContainsKey(found.Component)))
            files.Report(new ContentError(sources[key], line, $"{component} is obsolete. {old[component]}"));
        // Only an unindented line that begins with ": " names the root, so ": Window x" gives
        // "Window". Templates without such a line are left out.
        Dictionary<string, string> roots = texts.Select(text =>
            (text.Key, Root: text.Value.Split('\n').FirstOrDefault(line => line.StartsWith(": ", StringComparison.Ordinal))))
            .Where(text => text.Root is not null).ToDictionary(text => text.Key, text => text.Root!.Trim().Split(' ')[1]);
        IEnumerable<string> menu = texts.Values.SelectMany(text => MenuEntry().Matches(text)).Select(entry => entry.Groups[1].Value);
        foreach ((string file, string text) in game.WrongNames(roots, menu)) files.Report(new ContentError(file, 0, text));
        foreach (string window in game.MenusWithoutTitle())
            files.Report(new ContentError("src/Foundation/Ui/Lookups.txt", 0,
                $"the full-screen window {window} has no title: add one to GetMenuTitle in this file"));
    }

    /// <summary>Returns the component classes that a template uses, with their lines.</summary>
    static IEnumerable<(string Key, int Line, string Component)> Components(KeyValuePair<string, string> template) =>
        template.Value.Split('\n').Select((line, at) => (template.Key, at + 1, line.Trim().Split(' '))).Where(line => line.Item3 is [":", _, ..])
            .Select(line => (line.Key, line.Item2, line.Item3[1]));

    /// <summary>Returns the key and the file of every template.</summary>
    static IEnumerable<(string Key, string File)> Sought(StepFiles files) =>
        from root in files.Roots
        from part in new[] { (Folder: "builtin", Prefix: ""), (Folder: "bundle", Prefix: "bundle/") }
        let folder = Path.Combine(root, part.Folder)
        from file in StepFiles.Expand($"{folder}/**/*.ui")
        select (part.Prefix + Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'), file);

    /// <summary>
    /// Captures the word after "Type=", so "+ m_listMenu Type=Shop" yields "Shop".
    /// </summary>
    [GeneratedRegex(@"\+ m_listMenu Type=(\w+)")]
    private static partial Regex MenuEntry();
}
