/*
 * Writes one JSON file with a row for each English text id and a column for each language.
 * TextStep.ReadAll picks the files called system.txt and has already filled the gaps of the other
 * languages from English, so Table can look up each id in each language.
 */
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Ardo.Builder.Texts;

/// <summary>Compiles the file "system.txt" of each language: the texts that the game shows before it has downloaded anything.</summary>
public sealed class SystemTextStep : BuildStep
{
    internal const string File = "system.txt";

    /// <summary>
    /// Korean or Thai letters are written as they are, not as escapes.
    /// </summary>
    static readonly JsonSerializerOptions s_readable = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public override string Name => "system text";
    public override IReadOnlyList<string> Sources => [$"text/**/{File}"];
    public override BuildPhase Phase => BuildPhase.FirstWindow;

    public override void Make(StepFiles files) => files.Write("builtin/common/json/SystemTranslationDataAndroid.json",
        Table(TextStep.ReadAll(files, file => Path.GetFileName(file) == File)));

    static string Table(Dictionary<string, LanguageTexts> texts)
    {
        var rows = new List<Dictionary<string, object>>();
        // An id that only another language has gets no row; FillFrom reports it.
        foreach (int id in texts[TextStep.Main].Texts.Keys)
        {
            var row = new Dictionary<string, object> { ["Id"] = id };
            foreach ((string name, LanguageTexts language) in texts) row[name == "ChineseTraditional" ? "Chinesetraditional" : name] = language.Texts[id].Text;
            rows.Add(row);
        }
        return JsonSerializer.Serialize(new { stringData = rows }, s_readable);
    }
}
