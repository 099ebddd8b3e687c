/*
 * Compiles a method that turns a TimeSpan or an int into text and checks whether
 * TimeFormatAnalyzer reports anything about it.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Xunit;

namespace Ardo.Generators;

public sealed class TimeFormatAnalyzerTests
{
    /// <summary>
    /// Refused are clock formats on a TimeSpan, also in a constant or a branch of a condition, and
    /// minutes and seconds joined by a colon, even when they are calculated from an int. A colon
    /// alone or a padded number is accepted.
    /// </summary>
    [Theory]
    [InlineData("left.ToString(@\"mm\\:ss\")", true)]
    [InlineData("left.ToString(FORM)", true)]
    [InlineData("left.ToString(left.TotalHours < 1 ? @\"mm\\:ss\" : @\"hh\\:mm\\:ss\")", true)]
    [InlineData("$\"{left:hh\\\\:mm}\"", true)]
    [InlineData("$\"{count / 60} : {count % 60:d2}\"", true)]
    [InlineData("string.Format(\"{0}:{1}\", left.Minutes, left.Seconds)", true)]
    [InlineData("$\"icon_{count:00}\"", false)]
    [InlineData("$\"{left.TotalSeconds}: {count:n0}\"", false)]
    [InlineData("count.ToString(FORM)", false)]
    public async Task AClockOfItsOwnIsRefused(string text, bool refused)
    {
        // FORM is used on both parameters: the same constant is refused on the TimeSpan and
        // accepted on the int, so the type of the value matters.
        string code = $"class Window {{ const string FORM = @\"mm\\:ss\"; string Text(System.TimeSpan left, int count) => {text}; }}";
        CSharpCompilation compilation = CSharpCompilation.Create("Game", [CSharpSyntaxTree.ParseText(code)],
            [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)], new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary)
                .WithSpecificDiagnosticOptions([new("ARDO0202", ReportDiagnostic.Warn)]));
        ImmutableArray<Diagnostic> said = await compilation.WithAnalyzers([new TimeFormatAnalyzer()]).GetAnalyzerDiagnosticsAsync();
        Assert.Equal(refused, said.Any());
    }
}
