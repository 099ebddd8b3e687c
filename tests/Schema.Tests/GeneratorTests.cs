/*
 * Gives faulty definitions to the parser and the record writer and checks that the error names
 * file, line and problem.
 */
using Ardo.SchemaGenerator;
using Xunit;

namespace Ardo.Tests;

public class GeneratorTests
{
    [Theory]
    [InlineData("struct a {\n  1: optional b c\n}", 2, "unknown type 'b'")]
    [InlineData("struct a {\n  1: optional i32 x\n  1: optional i32 y\n}", 4, "uses a field id twice")]
    [InlineData("struct a {\n  1: optional string x (text = \"key\")\n}", 2, "'key' is no i32 field")]
    [InlineData("struct a {\n  1: i32 x\n}", 2, "'optional' expected")]
    [InlineData("struct a {", 1, "ends too early")]
    [InlineData("enum Id_e {\n  cq_a = 7\n  sa_a = 7\n}", 3, "cq_a has the number 7 already")]
    public void A_slip_in_a_definition_is_named_with_its_line(string text, int line, string problem)
    {
        SchemaException error = Assert.Throws<SchemaException>(() =>
        {
            // Whichever of the two steps finds the slip, the case passes.
            Definition definition = Parser.Parse("some_meta.thrift", text);
            new RecordWriter(new([definition]), definition).Write();
        });
        Assert.StartsWith($"some_meta.thrift({line}): error", error.Message);
        Assert.Contains(problem, error.Message);
    }
}
