using System.Globalization;
using System.Text;
using Ardo.Builder.Rows;

namespace Ardo.Builder.Texts;

/// <summary>
/// Compiles content/text, which has a folder for each language, and the texts of table rows. Texts that a language lacks are taken from English. "errors.txt"
/// defines how the game shows each result code.
/// </summary>
public sealed class TextStep : BuildStep
{
    internal const string Main = "English";
    static readonly string[] s_others = ["Korean", "Japanese", "Chinese", "Thai", "Vietnamese", "ChineseTraditional"];
    static readonly string[] s_reactions = ["box", "notice", "nothing", "login", "quit"];

    public override string Name => "text";
    public override IReadOnlyList<string> Sources => ["text", "tables"];
    public override BuildPhase Phase => BuildPhase.Tables;

    public override void Make(StepFiles files)
    {
        Dictionary<string, LanguageTexts> texts = ReadAll(files, f => Path.GetFileName(f) != SystemTextStep.File,
            files.In("tables", ".txt").AsParallel().SelectMany(file => TableFile.Read(file).Texts));
        foreach ((string language, LanguageTexts table) in texts) files.Write($"bundle/string/{language}.txt", table.Table());
        files.Write("bundle/string/ErrorHandling.txt", Errors(files.Source("text/errors.txt")));
    }

    internal static Dictionary<string, LanguageTexts> ReadAll(StepFiles files, Func<string, bool> wanted, params IEnumerable<TextLine> brought)
    {
        var all = new Dictionary<string, LanguageTexts>();
        foreach (string name in s_others.Prepend(Main))
        {
            var language = new LanguageTexts();
            foreach (TextLine line in files.In("text/" + name, ".txt").Where(wanted).SelectMany(TextFile.Read)) language.Add(line, files.Report);
            if (name == Main)
            {
                foreach (TextLine line in brought) language.Add(line, files.Report);
                language.ExpandRanges();
            }
            else language.FillFrom(all[Main], files.Report);
            language.CheckDuplicates(files.Report);
            language.CheckNumbers(files.Report);
            all.Add(name, language);
        }
        return all;
    }

    // Compiles lines of the form "code reaction". The reactions are box, notice, nothing, login (a message box that returns to the login) and quit.
    static string Errors(string file)
    {
        var text = new StringBuilder();
        if (!File.Exists(file)) return "";
        var seen = new HashSet<int>();
        foreach (TextLine line in TextFile.Read(file))
        {
            int reaction = Array.IndexOf(s_reactions, line.Text);
            if (reaction < 0) throw line.Error($"{line.Text} is none of {string.Join(", ", s_reactions)}");
            for (int code = line.First; code <= line.Last; code++)
                if (seen.Add(code)) text.Append(CultureInfo.InvariantCulture, $"{code}\t{reaction}\t\n");
                else throw line.Error($"result code {code} is listed twice");
        }
        return text.ToString();
    }
}
