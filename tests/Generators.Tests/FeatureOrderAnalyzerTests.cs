/*
 * Runs FeatureOrderAnalyzer on small compilations and compares its message with the expected
 * refusal. The order and the three features are given in memory, so neither a project nor a real
 * order file is needed.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;
using Xunit;

namespace Ardo.Generators;

public sealed class FeatureOrderAnalyzerTests
{
    /// <summary>
    /// A feature may know those on the lines above it: Guilds may use World, while the reverse is
    /// refused with "Guilds depends on World".
    /// </summary>
    const string ORDER = """
        # Who may know whom.
        World Items
        Guilds
        """;

    const string GAME = """
        namespace Ardo.World { public class Place; }
        namespace Ardo.Items { public class Thing; }
        namespace Ardo.Guilds { public class House; }
        """;

    /// <summary>
    /// The last case has a property called Guilds, which must not be taken for the namespace.
    /// </summary>
    [Theory]
    [InlineData("using Ardo.World; namespace Ardo.Guilds;", "")]
    [InlineData("using Ardo.Items; namespace Ardo.World;", "")]
    [InlineData("using Ardo.Guilds; namespace Ardo.World;", "Guilds depends on World")]
    [InlineData("namespace Ardo.Items; class Bag { Guilds.House m_house; }", "Guilds depends on Items")]
    [InlineData("namespace Ardo.Items; class Bag { int Guilds; int Count => Guilds; }", "")]
    public async Task ReferenceToAHigherFeatureIsRefused(string code, string refusal)
    {
        CSharpCompilation compilation = CSharpCompilation.Create("Game", [CSharpSyntaxTree.ParseText(GAME), CSharpSyntaxTree.ParseText(code)],
            [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)], new(OutputKind.DynamicallyLinkedLibrary));
        ImmutableArray<Diagnostic> said = await compilation
            .WithAnalyzers([new FeatureOrderAnalyzer()], new AnalyzerOptions([new Order()])).GetAnalyzerDiagnosticsAsync();
        // Only the message up to its first comma counts, and no diagnostic counts as an empty
        // refusal. SingleOrDefault throws if there is more than one.
        Assert.Equal(refusal, said.SingleOrDefault()?.GetMessage().Split(',')[0] ?? "");
    }

    sealed class Order : AdditionalText
    {
        public override string Path => "src/Client/FeatureOrder.txt";

        public override SourceText GetText(CancellationToken cancellationToken = default) => SourceText.From(ORDER);
    }
}
