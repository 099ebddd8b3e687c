/*
 * Compiles a class whose method Due returns the expression of the case, and checks whether
 * SystemClockAnalyzer reports anything about it.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Xunit;

namespace Ardo.Generators;

public sealed class SystemClockAnalyzerTests
{
    /// <summary>
    /// The clock is also refused in the middle of a chain, as in Today.AddDays(1). A date with
    /// fixed numbers is accepted.
    /// </summary>
    [Theory]
    [InlineData("System.DateTime.UtcNow", true)]
    [InlineData("System.DateTime.Today.AddDays(1)", true)]
    [InlineData("System.DateTimeOffset.Now.DateTime", true)]
    [InlineData("Now", false)]
    [InlineData("new System.DateTime(2026, 1, 1).Date", false)]
    public async Task TheMachinesClockIsRefused(string text, bool refused)
    {
        // The class has a property Now of its own, so the plain "Now" binds to that and not to
        // DateTime.Now.
        string code = $"class Server {{ System.DateTime Now {{ get; set; }} System.DateTime Due() => {text}; }}";
        CSharpCompilation compilation = CSharpCompilation.Create("Realm", [CSharpSyntaxTree.ParseText(code)],
            [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)], new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary)
                .WithSpecificDiagnosticOptions([new("ARDO0206", ReportDiagnostic.Warn)]));
        ImmutableArray<Diagnostic> said = await compilation.WithAnalyzers([new SystemClockAnalyzer()]).GetAnalyzerDiagnosticsAsync();
        Assert.Equal(refused, said.Any());
    }
}
