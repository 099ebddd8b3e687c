/*
 * Checks how the map tool's tables are found on disk, read, split by language and written back.
 * Write saves a table below the table folder and returns its full path; the tests then let the
 * code work on that folder and look at the rows or files that result. The part of a file name
 * after "@" tells which type of table it holds. Rows of one type are looked up by ID across its
 * files, so two files can compete for the same ID.
 */
using Ardo.Schema;
using quest_meta;
using string_meta;

namespace Ardo.Data;

public class MapToolTableTests : GameHost
{
    static MapToolMetaTable Store => MapToolMetaTable.Instance;

    [Fact]
    public void ARowKnowsItsFile()
    {
        // Row 2 is in both files. Its Order is 1 if it came from harbour and 2 if it came from
        // hill.
        string harbour = Write("sea/harbour@quest", Quests(1, 2)), hill = Write("hill@quest", Quests(2, 3));
        Write("hill@item", new item_meta.container());
        Store.InitializeStringToolData();
        Assert.Equal((2, "harbour", "hill", ""),
            (Store.GetMetaFileCount<quest_data>(), Store.GetMetaTableName<quest_data>(2), Store.GetMetaTableName<quest_data>(3),
                Store.GetMetaTableName<quest_data>(4)));
        Assert.Equal((@"\sea\harbour@quest.bytes", 1), (Store.GetMetaFileInfo<quest_data>(2)!.filePathName, Store.Get<quest_data>(2)!.Order));
        Assert.False(Store.IsData<item_meta.item_data>(1));
        // If two files have a row with the same ID, the first one counts until its file is read again.
        Store.ReloadTable(hill);
        // Reading hill again lets its row 2 replace the one from harbour, while row 1 stays
        // untouched.
        Assert.Equal((2, 1), (Store.Get<quest_data>(2)!.Order, Store.Get<quest_data>(1)!.Order));
        File.Delete(harbour);
        Store.Reload();
        Assert.True(Store.TryMetaDataList(out List<quest_data> rows));
        Assert.Equal([2, 3], rows.Select(row => row.Meta_id));
    }

    [Fact]
    public void EachLanguageGetsItsOwnTexts()
    {
        string file = Write("town@string", new string_meta.container
        {
            Infos = new() { [7] = new() { Meta_id = 7, English = "Lamp", Thai = "โคม", Error_handling = ErrorHandling_e.Quit } },
        });
        ThriftStringParserManager.MakeThriftLocalString();
        stringlocal_meta.stringlocal_data Text(string language) =>
            EditorResourceUtil.ReadFile<stringlocal_meta.container>(file.Replace("@string", $"_{language}@stringlocal"))!.Infos[7];
        // The row has no Korean text, but a Korean file must be written all the same and carry the
        // other values of the row.
        Assert.Equal(("Lamp", "โคม", ErrorHandling_e.Quit), (Text("English").Stringlocal, Text("Thai").Stringlocal, Text("Korean").Error_handling));
    }

    [Fact]
    public void ATextIdThatIsThereTwiceEndsTheSplitting()
    {
        // The keys 7 and 8 differ, but both rows have the Meta_id 7, and that is what has to be
        // unique.
        string file = Write("town@string", new string_meta.container { Infos = new() { [7] = new() { Meta_id = 7 }, [8] = new() { Meta_id = 7 } } });
        Assert.Throws<InvalidDataException>(ThriftStringParserManager.MakeThriftLocalString);
        // The source is still the only file, so the duplicate must be found before any language
        // file is written.
        Assert.Equal([file], Directory.GetFiles(EditorResourceUtil.GetFullPath("")));
    }

    [Fact]
    public void AShorterTableLeavesNothingOfTheOldFile()
    {
        string file = Write("hill@quest", Quests(1, 2));
        new FileInfo(file).IsReadOnly = true;
        // FileMode.Open keeps the old length, so the end of the longer table would remain if the
        // writer didn't cut it off. The file is also read-only at this point.
        Assert.True(EditorResourceUtil.WriteFile(file, new quest_meta.container(), FileMode.Open));
        Assert.Equal(new quest_meta.container().ToBytes(), File.ReadAllBytes(file));
        // A path below a file can't be opened. The writer reports this by its result and one
        // logged error, not by an exception.
        Assert.False(EditorResourceUtil.WriteFile(file + "/below", new quest_meta.container()));
        Assert.Contains("cannot open file", Assert.Single(TakeErrors()).ToString());
    }

    [Fact]
    public void AFolderListsItsTablesAfterThoseOfItsFolders()
    {
        string quests = Write("a@quest", Quests(1, 2)), deeper = Write("z/b@quest", Quests(3, 4)), actions = Write("a@action", Quests(5, 6));
        File.WriteAllText(quests + ".meta", "");
        EditorResourceUtil.CreateFile<trigger_meta.container>(EditorResourceUtil.GetFullPath("hill.map"), "@trigger.bytes");
        List<string> files = [];
        MetaTable.RecursiveLoadDir(MetaTable.META_TABLE_PATH, files, bLoadAllAction: false);
        // The ".meta" file isn't listed, and neither is the action table until the flag asks for
        // it.
        Assert.Equal([deeper, quests, EditorResourceUtil.GetFullPath("hill@trigger.bytes")], files);
        MetaTable.RecursiveLoadDir(MetaTable.META_TABLE_PATH, files, bLoadAllAction: true);
        Assert.Contains(actions, files);
    }

    /// <summary>
    /// Takes the name without its extension, and creates missing folders first so that names such
    /// as "sea/harbour@quest" work.
    /// </summary>
    static string Write(string name, TableContainer table)
    {
        string path = EditorResourceUtil.GetFullPath(name + ".bytes");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        EditorResourceUtil.WriteFile(path, table);
        return path;
    }

    /// <summary>The value of Order shows which of the two files a row comes from.</summary>
    static quest_meta.container Quests(int first, int second) =>
        new() { Infos = new() { [first] = new() { Meta_id = first, Order = first }, [second] = new() { Meta_id = second, Order = first } } };
}
