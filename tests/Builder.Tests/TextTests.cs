/*
 * Builds text files of several languages and checks the tables that come out, as well as the
 * messages for faulty texts. English is the reference: other languages take missing texts from it
 * and may not add ids or change placeholders. Build packs the tables into an archive, which the
 * first test opens to compare its entries character by character.
 */
using Ardo.Builder.Texts;
using Xunit;

namespace Ardo.Builder.Tests;

public sealed class TextTests : IDisposable
{
    readonly ContentFolder m_content = new();

    public void Dispose() => m_content.Dispose();

    [Fact]
    public void Texts_become_one_table_a_language_with_English_where_a_text_is_missing()
    {
        // Covers the notation in one go: straight quotes become curly ones, \n a line break and \s
        // a space that would be lost at the end of a line. Ids 10 to 13 are set as a range, then
        // 12 to 13 and 11 are set anew, which leaves No. only for 10.
        m_content.Write("text/English/a.txt", "// greeting\n5 \"Hello\" {0}\n6 One\\nTwo\\s\n10-13 No.\n12-13 Never.\n11 Not now.");
        m_content.Write("text/Korean/a.txt", "5 안녕 {0}");
        m_content.Write("text/errors.txt", "11 notice\n20-21 quit");

        Assert.True(m_content.Build(new TextStep()), m_content.Log);

        using var strings = m_content.Open("string");
        Assert.Equal("5\t“Hello” {0}\t\n6\tOne\nTwo \t\n10\tNo.\t\n11\tNot now.\t\n12\tNever.\t\n13\tNever.\t\n", Read("english"));
        Assert.StartsWith("5\t안녕 {0}\t\n6\tOne\nTwo \t\n", Read("korean"));
        // The words for kinds of errors become numbers, notice 1 and quit 4, and a range is
        // written out as one row an id.
        Assert.Equal("11\t1\t\n20\t4\t\n21\t4\t\n", Read("errorhandling"));

        string Read(string name)
        {
            using var reader = new StreamReader(strings.GetEntry($"assets/bundle/string/{name}.txt")!.Open());
            return reader.ReadToEnd();
        }
    }

    [Theory]
    [InlineData("5 a\n7 c\n5 b", "", "English/a.txt(3): error: text 5 stands in a.txt(1) already; 8 to 27 are free")]
    [InlineData("5 {0", "", "English/a.txt(1): error: { or } outside a placeholder")]
    [InlineData("5", "", "English/a.txt(1): error: nothing follows the id 5")]
    [InlineData("20005 a\n20006 20005\n20007 20000", "", "English/a.txt(2): error: text 20006 consists only of 20005, the id of another text")]
    [InlineData("5 a\tb", "", "English/a.txt(1): error: a tab")]
    [InlineData("5 {0} a", "\n5 {1} a", "Thai/a.txt(2): error: text 5 must have the same placeholders as in English")]
    [InlineData("5 a", "6 a", "Thai/a.txt(1): error: text 6 doesn't exist in English")]
    public void Faults_are_told_with_their_place(string english, string thai, string error)
    {
        m_content.Write("text/English/a.txt", english);
        m_content.Write("text/Thai/a.txt", thai);
        Assert.False(m_content.Build(new TextStep()));
        // Log may hold paths with backslashes on Windows, while the expected messages use slashes.
        Assert.Contains(error, m_content.Log.Replace('\\', '/'));
    }
}
