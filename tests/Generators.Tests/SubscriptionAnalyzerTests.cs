/*
 * Places one statement in the Show method of a small class, compiles the class in memory and
 * checks whether SubscriptionAnalyzer reports anything about it.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Xunit;

namespace Ardo.Generators;

public sealed class SubscriptionAnalyzerTests
{
    /// <summary>
    /// The refused cases lose the result of Subscribe on a parameter, also behind "?." and as the
    /// value of a lambda for an Action. The accepted ones subscribe to the window's own readonly
    /// field, assign the result to a discard or pass it on to a list.
    /// </summary>
    [Theory]
    [InlineData("value.Subscribe(Hear);", true)]
    [InlineData("value?.Subscribe(Hear);", true)]
    [InlineData("Do(() => value.Subscribe(Hear));", true)]
    [InlineData("m_own.Subscribe(Hear);", false)]
    [InlineData("_ = value.Subscribe(Hear);", false)]
    [InlineData("m_kept.Add(value.Subscribe(Hear));", false)]
    public async Task WhatNobodyCanEndIsRefused(string text, bool refused)
    {
        string code = $$"""
            class Value { public System.IDisposable Subscribe(System.Action heard) => null; }
            class Window
            {
                readonly Value m_own = new();
                readonly System.Collections.Generic.List<System.IDisposable> m_kept = new();
                void Hear() { }
                void Do(System.Action action) { }
                void Show(Value value) { {{text}} }
            }
            """;
        CSharpCompilation compilation = CSharpCompilation.Create("Game", [CSharpSyntaxTree.ParseText(code)],
            [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)], new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary)
                .WithSpecificDiagnosticOptions([new("ARDO0205", ReportDiagnostic.Warn)]));
        // Without this check, a case with a typing error could yield no diagnostics and pass as
        // accepted for the wrong reason.
        Assert.DoesNotContain(compilation.GetDiagnostics(), said => said.Severity == DiagnosticSeverity.Error);
        ImmutableArray<Diagnostic> said = await compilation.WithAnalyzers([new SubscriptionAnalyzer()]).GetAnalyzerDiagnosticsAsync();
        Assert.Equal(refused, said.Any());
    }
}
