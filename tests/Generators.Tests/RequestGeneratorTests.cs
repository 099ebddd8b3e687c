/*
 * Runs RequestGenerator on lines of a small request language and compiles the result together with
 * a cut-down client. Each valid line names a message and its parameters and becomes a method of
 * NetworkManager that sends it. One test checks the code made from valid lines, the other that a
 * wrong name gives one error at its place in the table. Both go through Run, which gathers the
 * generator's diagnostics and the compiler's errors.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;
using Xunit;

namespace Ardo.Generators;

public sealed class RequestGeneratorTests
{
    /// <summary>
    /// Holds what the lines refer to, and what is missing matters too: Id_e has no sa_shout, so
    /// cq_shout can't wait for its default answer. The code is only compiled, never run, so
    /// Instance may be null and the methods empty.
    /// </summary>
    const string GAME = """
        namespace ardo_msg { public enum Id_e { cq_talk, sa_talk, cq_shout, sn_echo } }
        namespace ardo_msg_area
        {
            public enum mood_e { calm }
            public sealed class cq_talk { public int Npc { get; set; } public short Loud { get; set; } public mood_e Mood { get; set; } }
            public sealed class cq_shout { public string Text { get; set; } }
        }
        namespace Ardo.Core { }
        namespace Ardo.Ui { public sealed class TalkUI { public enum ePAGE { One } } }
        namespace Ardo.World { public sealed class TalkManager { public static TalkManager Instance => null; public bool Busy; } }
        namespace Ardo.Net
        {
            public sealed partial class NetworkManager
            {
                void Send(ardo_msg.Id_e id, object message) { }
                void WaitFor(params ardo_msg.Id_e[] answers) { }
                void Expect(params ardo_msg.Id_e[] answers) { }
            }
        }
        """;

    /// <summary>
    /// A parameter without a type takes that of the property with its name, so npc becomes int npc;
    /// a type of its own can lead to a cast, as with (short)loud. Plain waits expects the sa_
    /// answer of the same name, quietly uses Expect instead of WaitFor, and then adds a call after
    /// Send. What follows =&gt; fills the properties, and ignores lists a parameter that goes into
    /// none.
    /// </summary>
    [Theory]
    [InlineData("cq_talk(npc, mood)",
        "public void cq_talk(int npc, global::ardo_msg_area.mood_e mood) { Send(global::ardo_msg.Id_e.cq_talk, new global::ardo_msg_area.cq_talk { Npc = "
        + "npc, Mood = mood }); }")]
    [InlineData("cq_talk(int loud) waits",
        "WaitFor(global::ardo_msg.Id_e.sa_talk); Send(global::ardo_msg.Id_e.cq_talk, new global::ardo_msg_area.cq_talk { Loud = (short)loud }); }")]
    [InlineData("cq_shout(text) waits quietly for sn_echo", "cq_shout(string text) { Expect(global::ardo_msg.Id_e.sn_echo); Send(")]
    [InlineData("cry = cq_shout(text) waits for sn_echo, sa_talk then Equals(text)",
        "public void cry(string text) { WaitFor(global::ardo_msg.Id_e.sn_echo, global::ardo_msg.Id_e.sa_talk); Send(global::ardo_msg.Id_e.cq_shout, new "
        + "global::ardo_msg_area.cq_shout { Text = text }); Equals(text); }")]
    [InlineData("cq_talk(TalkUI.ePAGE page, npc) ignores page unless TalkManager.Instance.Busy => Loud = (short)(npc * 2)",
        "if (global::Ardo.World.TalkManager.Instance.Busy) return; Send(global::ardo_msg.Id_e.cq_talk, new global::ardo_msg_area.cq_talk { Loud = "
        + "(short)(npc * 2) }); }")]
    public void ALineIsAnOperation(string line, string code)
    {
        (string made, Diagnostic[] problems) = Run(("Net/Requests.txt", line));
        Assert.Empty(problems);
        Assert.Contains(code, made);
    }

    /// <summary>
    /// The message must name the wrong word itself. In the last case wait isn't a keyword, so the
    /// whole line is no request.
    /// </summary>
    [Theory]
    [InlineData("cq_tlk(npc)", "'cq_tlk'")]
    [InlineData("cq_talk(npx)", "'npx'")]
    [InlineData("cq_talk(int npx)", "'npx'")]
    [InlineData("cq_talk(moood_e mood)", "'moood_e'")]
    [InlineData("cq_talk(npc) unless TlkManager.Instance.Busy", "'TlkManager'")]
    [InlineData("cq_talk(npc) unless TalkManager.Instance.Bsy", "'Bsy'")]
    [InlineData("cq_talk(npc) => Lod = 1", "'Lod'")]
    [InlineData("cq_shout(text) waits", "'sa_shout'")]
    [InlineData("cq_talk(npc) waits for sa_tlk", "'sa_tlk'")]
    [InlineData("cq_talk(npc) wait", "no request")]
    public void ANameThatDoesNotExistIsAnErrorInItsLine(string line, string named)
    {
        (_, Diagnostic[] problems) = Run(("Net/Requests.txt", "# A comment"), ("Social/Requests.txt", $"# Talks\ncq_talk()\n{line}"));
        // Single also shows that comments and the valid cq_talk() give no error. The line number
        // counts from 0, so the third line is 2; the mapped span leads from generated code back to
        // the table.
        Diagnostic problem = Assert.Single(problems);
        Assert.Contains(named, problem.GetMessage());
        FileLinePositionSpan place = problem.Location.GetMappedLineSpan();
        Assert.Equal(("Social/Requests.txt", 2), (place.Path, place.StartLinePosition.Line));
    }

    /// <summary>Returns the code that is generated from the tables, and the compiler's errors for the client with that code.</summary>
    static (string Made, Diagnostic[] Problems) Run(params (string Path, string Text)[] tables)
    {
        string runtime = Path.GetDirectoryName(typeof(object).Assembly.Location)!;
        CSharpCompilation game = CSharpCompilation.Create(
            "Game", [CSharpSyntaxTree.ParseText(GAME)],
            new[] { "System.Private.CoreLib", "System.Runtime", "System.Linq", "System.Collections", "System.Numerics.Vectors" }
                .Select(name => MetadataReference.CreateFromFile(Path.Combine(runtime, name + ".dll"))),
            new(OutputKind.DynamicallyLinkedLibrary));
        CSharpGeneratorDriver.Create(new RequestGenerator()).AddAdditionalTexts([.. tables.Select(table => new Table(table.Path, table.Text))])
            .RunGeneratorsAndUpdateCompilation(game, out Compilation whole, out ImmutableArray<Diagnostic> reported);
        // Generated trees are appended after the parsed one, so the last is the generator's.
        return (
            whole.SyntaxTrees.Last().ToString(),
            [.. reported, .. whole.GetDiagnostics().Where(problem => problem.Severity == DiagnosticSeverity.Error)]);
    }

    sealed class Table(string path, string text) : AdditionalText
    {
        public override string Path => path;

        public override SourceText GetText(CancellationToken cancellationToken = default) => SourceText.From(text);
    }
}
