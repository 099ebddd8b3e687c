/*
 * Compiles a small class around each expression and checks whether NumberFormatAnalyzer reports
 * anything. Grouped whole numbers such as n0, N0 or #,#0 are refused, while n1 and the zero-padded
 * 00 pass.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Xunit;

namespace Ardo.Generators;

public sealed class NumberFormatAnalyzerTests
{
    [Theory]
    [InlineData("count.ToString(\"n0\")", true)]
    [InlineData("held?.ToString(FORM)", true)]
    [InlineData("$\"{count:N0} left\"", true)]
    [InlineData("count.ToString(\"n1\")", false)]
    [InlineData("$\"icon_{count:00}\"", false)]
    public async Task ANumberInAFormOfItsOwnIsRefused(string text, bool refused)
    {
        // FORM is a constant, so the second case passes only if the analyzer looks through the
        // name to its value.
        string code = $"class Window {{ const string FORM = \"#,#0\"; string Text(int count, int? held) => {text}; }}";
        CSharpCompilation compilation = CSharpCompilation.Create("Game", [CSharpSyntaxTree.ParseText(code)],
            [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)], new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary)
                .WithSpecificDiagnosticOptions([new("ARDO0204", ReportDiagnostic.Warn)]));
        ImmutableArray<Diagnostic> said = await compilation.WithAnalyzers([new NumberFormatAnalyzer()]).GetAnalyzerDiagnosticsAsync();
        Assert.Equal(refused, said.Any());
    }
}
