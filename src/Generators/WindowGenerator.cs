/*
 * Turns rows of the form "number name path development" into an enum of window ids and an array of
 * template paths. Write checks each row, collects the text for both parts in two builders, and
 * adds them as one source at the end. A bad row is reported and left out, while the others are
 * still generated.
 */
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;

namespace Ardo.Generators;

/// <summary>Generates the window types and the list of their templates from Windows.txt.</summary>
[Generator]
public sealed class WindowGenerator() : TableGenerator("Windows.txt")
{
    /// <summary>
    /// Path and development are optional, but development is recognized only after a path.
    /// </summary>
    static readonly Regex s_window = new(@"^(?<number>\d+) (?<name>\w+)(?: (?<path>\S+)(?<development> development)?)?$", RegexOptions.Compiled);

    protected override void Write(GeneratorResult code, TableRow[] rows, TypeResolver types)
    {
        StringBuilder windows = new(), paths = new();
        // Holds numbers and names together. Both are added even if the first is taken, so a
        // rejected row still reserves its other value.
        HashSet<string> taken = [];
        int last = 0;
        foreach (TableRow row in rows)
        {
            Match window = s_window.Match(row.Text);
            string number = window.Groups["number"].Value, name = window.Groups["name"].Value, path = window.Groups["path"].Value;
            if (!window.Success) code.Report(row, "This is no window: give a number, a name and the template.");
            else if (!taken.Add(number) | !taken.Add(name)) code.Report(row, $"There is a window {number} or '{name}' already.");
            else
            {
                // Keeps the highest number, not that of the last row: 3, 10, 7 give _END = 11.
                last = Math.Max(last, int.Parse(number));
                windows.AppendLine($"    {name} = {number},");
                // A window without a path gets an enum member but no template entry.
                if (path != "") paths.AppendLine($"        (eUI_TYPE.{name}, \"{path}\", {(window.Groups["development"].Success ? "true" : "false")}),");
            }
        }
        code.Add("Windows", $$"""
            namespace Ardo.Ui;

            /// <summary>Ids of all windows.</summary>
            public enum eUI_TYPE
            {
                _BEGIN = 0,
            {{windows}}    _END = {{last + 1}},
            }

            public sealed partial class UIManager
            {
                /// <summary>The id and template path of each window, and whether it exists only in development mode.</summary>
                static readonly (eUI_TYPE Type, string Path, bool Development)[] s_Windows =
                [
            {{paths}}    ];
            }
            """);
    }
}
