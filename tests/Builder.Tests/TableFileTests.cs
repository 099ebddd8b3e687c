/*
 * Builds small text tables and reads the binary results back with the record classes of the
 * schema, so that writer and reader are tested against each other. Content goes into a
 * ContentFolder, Build runs the steps, and Entry fetches a table that they made. Names and other
 * texts leave the table on the way: the record keeps a key, and the text itself is looked up in
 * the English text file. Faulty tables must make Build fail with the file and line in Log.
 */
using Ardo.Builder.Rows;
using Ardo.Builder.Texts;
using Ardo.Schema;
using Xunit;

namespace Ardo.Builder.Tests;

public sealed class TableFileTests : IDisposable
{
    readonly ContentFolder m_content = new();

    public void Dispose() => m_content.Dispose();

    [Fact]
    public void Written_rows_come_out_as_the_records_that_the_game_reads()
    {
        // The line with * sets defaults for the rows below it. Row 7 overrides gold with 9, while
        // row 8 keeps 5. A dash leaves a column unset, so that row 8 gets the sex male.
        m_content.Write("tables/heroes@character.txt", """
            * open=yes gold=5
            meta_id  jobType  sex     meta_name       // who
            7        Archer   female  "Fleet, one"    select_equips=[(1 30) (item_meta_id=40 group_num=11)] gold=9 initial_skills=[1 2]
            8        Warrior  -       "Stout one"
            """);
        // Log is passed as the message of the assertion, so a build that fails shows its errors in
        // the test result.
        Assert.True(m_content.Build(new TablesStep(), new TextStep()), m_content.Log);

        character_meta.container table = Records.Read(Entry("heroes@character.bytes"), new character_meta.container());
        character_meta.character_data archer = table.Infos![7];
        Assert.Equal((ardo_define.JobType_e.Archer, ardo_define.sex_e.female, true, 9), (archer.JobType, archer.Sex, archer.Open, archer.Gold));
        // A nested record can be written by position or by name: (1 30) fills group_num and then
        // item_meta_id, and the named form may turn the order round. Both must give pairs of group
        // and item.
        Assert.Equal([(1, 30), (11, 40)], archer.Select_equips!.Select(e => (e.Group_num, e.Item_meta_id)));
        Assert.Equal([1, 2], archer.Initial_skills!);
        Assert.Equal(ardo_define.sex_e.male, table.Infos[8].Sex);
        Assert.Equal(5, table.Infos[8].Gold);
        Assert.Contains($"{archer.Meta_name_localkey}\tFleet, one\t\n", File.ReadAllText(m_content.Made("text/bundle/string/English.txt")));
        Assert.Equal("bundle/meta_data/heroes@character.bytes\n", File.ReadAllText(m_content.Made("rows/bundle/meta_data/list.txt")));
    }

    [Fact]
    public void A_large_table_is_read_in_several_files()
    {
        // One line with a range stands for 1200 rows, enough to need three files.
        m_content.Write("tables/character.txt", "meta_id gold\n1..1200 5");
        Assert.True(m_content.Build(new TablesStep()), m_content.Log);
        string[] files = ["character@character.bytes", "character-2@character.bytes", "character-3@character.bytes"];
        Assert.Equal(string.Concat(files.Select(file => $"bundle/meta_data/{file}\n")), File.ReadAllText(m_content.Made("rows/bundle/meta_data/list.txt")));
        // Reading the files in the order of list.txt must give the ids 1 to 1200 without a gap, a
        // repetition or a change of order.
        Assert.Equal(Enumerable.Range(1, 1200), files.SelectMany(file => Records.Read(Entry(file), new character_meta.container()).Infos!.Keys));
    }

    [Fact]
    public void Rows_of_a_range_take_their_part_of_what_is_written_once()
    {
        // Angle brackets hold what differs from row to row, either as a list with one entry a row
        // or as a formula in which n counts the rows from 1. So 7..8 gets gold 10 and 20. This
        // works in the line of defaults as well, and a dash in a list leaves the field null for
        // that row.
        m_content.Write("tables/character.txt", """
            * jobType=<Archer | Warrior>
            meta_id  gold    meta_name
            7..8     <10*n>  <"Fleet, one" | "Stout one">  initial_skills=<[1 2] | ->
            """);
        Assert.True(m_content.Build(new TablesStep(), new TextStep()), m_content.Log);
        Dictionary<int, character_meta.character_data> rows = Records.Read(Entry("character@character.bytes"), new character_meta.container()).Infos!;
        Assert.Equal((ardo_define.JobType_e.Archer, 10, 2), (rows[7].JobType, rows[7].Gold, rows[7].Initial_skills?.Count));
        Assert.Equal((ardo_define.JobType_e.Warrior, 20, null), (rows[8].JobType, rows[8].Gold, rows[8].Initial_skills?.Count));
        Assert.Contains($"{rows[8].Meta_name_localkey}\tStout one\t\n", File.ReadAllText(m_content.Made("text/bundle/string/English.txt")));
    }

    [Theory]
    [InlineData("meta_id gold\n1..3 <1 | 2>", "(2): error: <1 | 2> has only 2 values, but this is row 3")]
    [InlineData("meta_id jobTyp\n", "(1): error: character_meta.character_data has no field jobTyp")]
    [InlineData("meta_id jobType\n1 Archr", "(2): error: jobType: Archr is none of Warrior, Archer")]
    [InlineData("meta_id gold\n1 many", "(2): error: gold: many is no value of type i32")]
    [InlineData("meta_id gold\n1", "(2): error: the column gold has no value")]
    [InlineData("meta_id gold\n1 2 3", "(2): error: 3: more values than columns")]
    [InlineData("meta_id\n1\n1", "(3): error: there is a row 1 already")]
    [InlineData("meta_id\n1 items=[(1 2)", "(2): error: [ is never closed: ] is missing")]
    public void Faults_are_told_with_their_place(string table, string error)
    {
        m_content.Write("tables/character.txt", table);
        Assert.False(m_content.Build(new TablesStep()));
        Assert.Contains("character.txt" + error, m_content.Log);
    }

    /// <summary>
    /// Works only after a successful Build with TablesStep, which makes the file.
    /// </summary>
    byte[] Entry(string name) => File.ReadAllBytes(m_content.Made("rows/bundle/meta_data/" + name));
}
