/*
 * Checks which source code CodeDependencies collects for a type. One test builds tiny sources in a
 * temporary folder, reads the code collected for this very test class, changes one file and
 * compares; the other asks for the real steps of the Builder project. xUnit makes a new instance
 * for each case, so each starts with an empty folder.
 */
using Ardo.Builder.World;
using Xunit;

namespace Ardo.Builder.Tests;

public sealed class CodeDependenciesTests : IDisposable
{
    readonly DirectoryInfo m_folder = Directory.CreateTempSubdirectory("ardo-source-");

    public void Dispose() => m_folder.Delete(recursive: true);

    /// <summary>
    /// A comment may change without effect, but "//b" inside a string is code and must count. A new
    /// partial file or a global using counts too, while Plate doesn't, as Maker.cs never names it.
    /// </summary>
    [Theory]
    [InlineData("Maker.cs", "public class CodeDependenciesTests { /* 1 */ }", true)]
    [InlineData("Maker.cs", "// Makes cups.\npublic class CodeDependenciesTests\n{\n    Cup m_cup = new(\"//a\"); // the only one\n}", false)]
    [InlineData("Maker.cs", "public class CodeDependenciesTests\n{\n    Cup m_cup = new(\"//b\");\n}", true)]
    [InlineData("Cup.cs", "public sealed record Cup(string Name, int Size);", true)]
    [InlineData("Cup.Handle.cs", "public partial record Cup { }", true)]
    [InlineData("Usings.cs", "global using static Ardo.Builder.Tests.Clay;", true)]
    [InlineData("Plate.cs", "public class Plate { int m_size; }", false)]
    public void What_a_type_is_made_from_changes_with_its_code_and_no_other(string file, string code, bool changes)
    {
        Write("Maker.cs", "public class CodeDependenciesTests\n{\n    Cup m_cup = new(\"//a\");\n}");
        Write("Cup.cs", "public sealed record Cup(string Name);");
        Write("Plate.cs", "public class Plate { }");
        Write("Clay.cs", "public static class Clay { }");
        string[] before = Read();
        Write(file, code);
        Assert.Equal(changes, !before.SequenceEqual(Read()));
    }

    [Fact]
    public void People_things_zones_and_foes_are_made_from_code_of_their_own()
    {
        var book = new CodeDependencies(Directory.EnumerateDirectories(Path.Combine(ProjectFolder.Find("src"), "Builder")));
        string Made<T>() => string.Join('\n', book.CodeOf(typeof(T)));
        Assert.Contains("class ClothesBuilder", Made<PeopleStep>());
        Assert.Contains("class ShapeMath", Made<PeopleStep>());
        Assert.Contains("class House", Made<PropsStep>());
        Assert.Contains("class Stoker", Made<FoesStep>());
        // The space after the group keeps longer names, such as a class HouseX, from matching.
        Assert.DoesNotMatch("class (House|Stoker|ZoneRows) ", Made<PeopleStep>());
        Assert.DoesNotMatch("class (ClothesBuilder|Stoker|ZoneRows) ", Made<PropsStep>());
        Assert.DoesNotMatch("class (House|ZoneRows) ", Made<FoesStep>());
        Assert.DoesNotMatch("class (House|ClothesBuilder|Stoker) ", Made<ZoneRowsStep>());
        Assert.DoesNotMatch("class (House|ClothesBuilder|Stoker) ", Made<LightMap>());
    }

    /// <summary>
    /// A global using must stand before a namespace declaration, so Usings.cs gets none.
    /// </summary>
    void Write(string file, string code) =>
        File.WriteAllText(Path.Combine(m_folder.FullName, file), (file == "Usings.cs" ? "" : "namespace Ardo.Builder.Tests;\n") + code);

    /// <summary>
    /// A new instance reads the folder afresh after a change.
    /// </summary>
    string[] Read() => [.. new CodeDependencies(m_folder.FullName).CodeOf(typeof(CodeDependenciesTests))];
}
