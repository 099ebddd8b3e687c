/*
 * Feeds the lines of matching text tables to a derived generator. Initialize picks the additional
 * files by name, combines them with the project folder and the compilation, and lets Write fill a
 * result, which the output step then emits. Write can pass its rows to Blocks to group indented
 * lines under their heads.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Ardo.Generators;

/// <summary>Base class of generators that create code from all text tables with a given file name.</summary>
public abstract class TableGenerator(string table) : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context) =>
        context.RegisterSourceOutput(
            context.AdditionalTextsProvider
                .Where(file => Path.GetFileName(file.Path) == table)
                .Collect()
                .Combine(context.AnalyzerConfigOptionsProvider.Select(static (options, _) =>
                    options.GlobalOptions.TryGetValue("build_property.ProjectDir", out string? folder) ? folder : ""))
                .Combine(context.CompilationProvider)
                .Select((source, cancel) =>
                {
                    ((ImmutableArray<AdditionalText> files, string folder), Compilation compilation) = source;
                    GeneratorResult code = new();
                    // Without a matching file Write isn't called, and the result stays as it was
                    // constructed.
                    if (!files.IsEmpty) Write(code, [.. Rows(files, folder, cancel)], new(compilation));
                    return code;
                }),
            (output, code) => code.Put(output));

    protected abstract void Write(GeneratorResult code, TableRow[] rows, TypeResolver types);

    /// <summary>Returns each line that isn't indented, with the indented lines below it.</summary>
    protected static IEnumerable<(TableRow Head, TableRow[] Rows)> Blocks(GeneratorResult code, TableRow[] rows)
    {
        for (int i = 0, end; i < rows.Length; i = end)
        {
            // For the rows A, indented b, indented c, D, the first pass stops at end = 3 and
            // yields A with b and c; the next starts at D. The path test keeps a block from
            // running into the next file. An indented head is reported once, and its whole
            // indented run is skipped.
            for (end = i + 1; end < rows.Length && rows[end].IsIndented && rows[end].Path == rows[i].Path;) end++;
            if (rows[i].IsIndented) code.Report(rows[i], "There is no line above that this one belongs to.");
            else yield return (rows[i], [.. rows.Skip(i + 1).Take(end - i - 1)]);
        }
    }

    /// <summary>
    /// Sorting by path makes the row order independent of the order in which the files arrive. The
    /// filter guarantees a visible character, which TableRow needs because it reads the first one.
    /// Skipped lines still count in LineNumber, so positions stay true.
    /// </summary>
    static IEnumerable<TableRow> Rows(ImmutableArray<AdditionalText> files, string folder, CancellationToken cancel) =>
        from file in files.OrderBy(file => file.Path, StringComparer.Ordinal)
        let isOwn = file.Path.StartsWith(folder, StringComparison.Ordinal) && !file.Path.Contains("..")
        from line in file.GetText(cancel)?.Lines ?? Enumerable.Empty<TextLine>()
        let text = line.ToString()
        where text.TrimStart() is { Length: > 0 } start && start[0] != '#'
        select new TableRow(file.Path, line.LineNumber, text, isOwn);
}
