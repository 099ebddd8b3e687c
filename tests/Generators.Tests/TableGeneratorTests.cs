/*
 * Feeds small text tables to the source generators and checks the code they make or the errors
 * they report. The theories append one line to a valid beginning from s_tables, which also holds
 * the generator for each file name. Run compiles GAME, lets the generator add its code to that
 * compilation and returns the generated text together with the generator's diagnostics and the
 * compiler's errors. A good line must therefore also lead to code that compiles against GAME.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;
using Xunit;

namespace Ardo.Generators;

public sealed class TableGeneratorTests
{
    /// <summary>
    /// Declares the types that the tables name and the generated code uses. A case can only refer
    /// to what stands here, such as PetManager.Feed(int) or eMood.Angry. The code is only compiled
    /// and never run, so an Instance may be null.
    /// </summary>
    const string GAME = """
        namespace Ardo.Engine { public struct Color { public Color(float r, float g, float b, float a) { } } }
        namespace Ardo.Data { public static class LocalizeText { public static string Translation(int id) => ""; } }
        namespace Ardo.Ui { public sealed partial class UIManager { } public sealed class FadeUI { public enum eState { In, Out } } }
        namespace Ardo.Core
        {
            public interface IMessage { }
            public sealed class MessageManager { public static MessageManager Instance => null; public void ExcuteMessage<T>(T message) where T : IMessage { } }
            public static class ConfigData { public static class UIColor { public static Ardo.Engine.Color RED; } }
            public enum eMood { Calm, Angry }
            public enum eFace { Smile, Frown }
        }
        namespace Ardo.World
        {
            public sealed partial class GameManager { }
            public class PetBase { public void Feed(int food) { } }
            public sealed class PetManager : PetBase { public static PetManager Instance => null; public bool IsFull; }
        }
        """;

    /// <summary>
    /// Each head is valid alone and ends where the line of a case can continue it: an indented line
    /// adds a row to Faces or a step to Begin, and a line at the margin starts something new.
    /// </summary>
    static readonly Dictionary<string, (TableGenerator Generator, string Head)> s_tables = new()
    {
        ["Messages.txt"] = (new MessageGenerator(), "[Common 1]\nFirst()"),
        ["Lookups.txt"] = (new LookupGenerator(), "Faces eMood mood: GetSprite text.GetName eFace.GetFace color.GetColor\n    Calm a 1 Smile 00FF00FF"),
        ["Steps.txt"] = (new CallOrderGenerator(), "Ardo.World.GameManager.Begin over frames\n    until PetManager.Instance.IsFull is true"),
        ["Windows.txt"] = (new WindowGenerator(), "1 Fade ui/fade development"),
    };

    /// <summary>
    /// A message's number is its block's number times 65536 plus its place in the block. Fade is
    /// second in block 1, so 65536 + 2 = 65538, and Open is first in block 3, so 196608 + 1 =
    /// 196609. A block marked "shared" may reuse a number: Other adds no entry beside Common = 1,
    /// and _Max_ stays 2.
    /// </summary>
    [Theory]
    [InlineData("Messages.txt", "Fade(FadeUI.eState state, float time) <- Dim(state, seconds: time)",
        "void Dim(global::Ardo.Ui.FadeUI.eState state, float seconds)")]
    [InlineData("Messages.txt", "Fade\n[Menu 3]\nOpen()", "Fade = 65538,\n    _Menu_ = 196608,\n    Open = 196609,\n    _Max_ = 196610,")]
    [InlineData("Messages.txt", "[Other 1 shared]\nOpen()", "Common = 1,\n    _Max_ = 2,")]
    [InlineData("Lookups.txt", "    Angry - - Frown RED", "global::Ardo.Core.eMood.Angry => global::Ardo.Core.eFace.Frown,")]
    [InlineData("Steps.txt", "    PetManager.Instance.Feed(2)", "global::Ardo.World.PetManager.Instance?.Feed(2); yield return null;")]
    [InlineData("Windows.txt", "7 Bag\n4 Shop bundle/shop", "(eUI_TYPE.Shop, \"bundle/shop\", false),")]
    public void ALineIsCode(string table, string line, string code)
    {
        (string made, Diagnostic[] problems) = Run((table, $"{s_tables[table].Head}\n{line}"));
        // This includes the compiler's errors, so the generated code has to fit the declarations
        // in GAME.
        Assert.Empty(problems);
        Assert.Contains(code, made);
    }

    /// <summary>
    /// Each line contains one mistake, and the last value is a part of the message that must name
    /// it. Some lines are wrong only because of the head: "First" and "[Menu 1]" repeat its message
    /// and its block number, and "Angry a 1 Smile" has three results where the head of Faces asks
    /// for four.
    /// </summary>
    [Theory]
    [InlineData("Messages.txt", "Fade(FadUI.eState state)", "'FadUI.eState'")]
    [InlineData("Messages.txt", "Fade(int time) <- Dim(tme)", "'tme'")]
    [InlineData("Messages.txt", "Fade(int time) <- Dim(int n) => m", "'m'")]
    [InlineData("Messages.txt", "Fade(time)", "'time'")]
    [InlineData("Messages.txt", "Fade(int time", "bracket")]
    [InlineData("Messages.txt", "First", "'First'")]
    [InlineData("Messages.txt", "[Menu]", "[Name number]")]
    [InlineData("Messages.txt", "[Menu 1]", "'Menu'")]
    [InlineData("Lookups.txt", "    Angy a 1 Smile RED", "'Angy'")]
    [InlineData("Lookups.txt", "    Angry a 1 Smle RED", "'Smle'")]
    [InlineData("Lookups.txt", "    Angry a 1 Smile REDD", "'REDD'")]
    [InlineData("Lookups.txt", "    Angry a 1 Smile", "3 results for 4")]
    [InlineData("Lookups.txt", "Faces eMod mood: GetIt", "'eMod'")]
    [InlineData("Lookups.txt", "Faces eMood mood: eFce.GetIt", "'eFce'")]
    [InlineData("Lookups.txt", "Faces eMood mood GetIt", "no lookup")]
    [InlineData("Steps.txt", "    PtManager.Instance.Feed(2)", "'PtManager'")]
    [InlineData("Steps.txt", "    PetManager.Instance.Fed(2)", "'Fed'")]
    [InlineData("Steps.txt", "    PetManager.Instance.Feed(\"2\")", "'int'")]
    [InlineData("Steps.txt", "Ardo.World.GamManager.End", "'Ardo.World.GamManager'")]
    [InlineData("Windows.txt", "2 Fade", "'Fade'")]
    [InlineData("Windows.txt", "1 Bag", "window 1")]
    [InlineData("Windows.txt", "Bag ui/bag", "no window")]
    public void ANameThatDoesNotExistIsAnErrorInItsLine(string table, string line, string named)
    {
        string head = s_tables[table].Head;
        (_, Diagnostic[] problems) = Run((table, $"# A comment\n{head}\n{line}"));
        // One mistake must give one error, without further errors from the compiler about the
        // generated code.
        Diagnostic problem = Assert.Single(problems);
        Assert.Contains(named, problem.GetMessage());
        FileLinePositionSpan place = problem.Location.GetMappedLineSpan();
        Assert.Equal((table, head.Count(letter => letter == '\n') + 2), (place.Path, place.StartLinePosition.Line));
    }

    /// <summary>
    /// Two tables of the same name go to one generator run. A block heading holds only within its
    /// own table, so Full() without a heading is an error although the table before it has one.
    /// </summary>
    [Fact]
    public void EachFolderHasItsOwnLines()
    {
        (string made, Diagnostic[] problems) = Run(("Core/Messages.txt", "[System 0]\nBegin()"), ("Items/Messages.txt", "[Bag 6]\nFull()"));
        Assert.Empty(problems);
        Assert.Contains("struct Full(", made);
        Assert.Contains("struct Begin(", made);
        (_, problems) = Run(("Core/Messages.txt", "[System 0]\nBegin()"), ("Items/Messages.txt", "Full()"));
        Assert.Contains("no block above", Assert.Single(problems).GetMessage());
    }

    /// <summary>Returns the code that is generated from the tables, and the compiler's errors for the client with that code.</summary>
    static (string Made, Diagnostic[] Problems) Run(params (string Path, string Text)[] tables)
    {
        // The other referenced assemblies are loaded by name from the folder of the core library.
        string runtime = Path.GetDirectoryName(typeof(object).Assembly.Location)!;
        CSharpCompilation game = CSharpCompilation.Create(
            "Game", [CSharpSyntaxTree.ParseText(GAME)],
            new[] { "System.Private.CoreLib", "System.Runtime", "System.Linq", "System.Collections", "System.Numerics.Vectors" }
                .Select(name => MetadataReference.CreateFromFile(Path.Combine(runtime, name + ".dll"))),
            new(OutputKind.DynamicallyLinkedLibrary));
        // Only the first table's file name, without its folder, selects the generator, so the
        // tables of one call must all be of the same kind.
        CSharpGeneratorDriver.Create(s_tables[Path.GetFileName(tables[0].Path)].Generator)
            .AddAdditionalTexts([.. tables.Select(table => new Table(table.Path, table.Text))])
            .RunGeneratorsAndUpdateCompilation(game, out Compilation whole, out ImmutableArray<Diagnostic> reported);
        // The first syntax tree is GAME itself, and the generated ones follow it. The generator's
        // diagnostics are kept at any severity, but the compiler's only if they are errors.
        return (
            string.Join("\n", whole.SyntaxTrees.Skip(1)),
            [.. reported, .. whole.GetDiagnostics().Where(problem => problem.Severity == DiagnosticSeverity.Error)]);
    }

    /// <summary>
    /// Gives a generator a table from memory, under the path that its errors then name.
    /// </summary>
    sealed class Table(string path, string text) : AdditionalText
    {
        public override string Path => path;

        public override SourceText GetText(CancellationToken cancellationToken = default) => SourceText.From(text);
    }
}
