/*
 * Checks the tools for authoring meta tables, which work on files in a folder instead of a loaded
 * bundle. Write puts small tables there, the store or the text generator reads them, and the tests
 * compare rows and file names. The type of a table is part of its file name, after the "@".
 */
using Ardo.Schema;
using quest_meta;
using string_meta;

namespace Ardo.Data;

public class AuthoringTests : GameHost
{
    static MapToolMetaTable Store => MapToolMetaTable.Instance;

    [Fact]
    public void ARowKnowsItsFile()
    {
        // Both files contain id 2. Harbour's rows have Order 1 and hill's have Order 2, so the
        // order of row 2 tells which file it came from.
        string harbour = Write("sea/harbour@quest", Quests(1, 2)), hill = Write("hill@quest", Quests(2, 3));
        Write("hill@item", new item_meta.container());
        Store.InitializeStringToolData();
        // Only the two quest files count, not the item file. An id without a row gives an empty
        // name.
        Assert.Equal((2, "harbour", "hill", ""), (Store.GetMetaFileCount<quest_data>(), Store.GetMetaTableName<quest_data>(2), Store.GetMetaTableName<quest_data>(3), Store.GetMetaTableName<quest_data>(4)));
        Assert.Equal((@"\sea\harbour@quest.bytes", 1), (Store.GetMetaFileInfo<quest_data>(2)!.filePathName, Store.Get<quest_data>(2)!.Order));
        Assert.False(Store.IsData<item_meta.item_data>(1));
        // The first row of an id stays until its file is read again.
        Store.ReloadTable(hill);
        // Reading hill again replaces row 2, while row 1 from harbour stays.
        Assert.Equal((2, 1), (Store.Get<quest_data>(2)!.Order, Store.Get<quest_data>(1)!.Order));
        File.Delete(harbour);
        // A full reload forgets the rows of the deleted file: 1 disappears, and 2 stays because
        // hill has it too.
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
        // Each language gets a file beside the source, such as town_Thai@stringlocal. Korean has
        // no text here, but its row still exists and carries the error handling.
        ThriftStringParserManager.MakeThriftLocalString();
        stringlocal_meta.stringlocal_data Text(string language) => EditorResourceUtil.ReadFile<stringlocal_meta.container>(file.Replace("@string", $"_{language}@stringlocal"))!.Infos[7];
        Assert.Equal(("Lamp", "โคม", ErrorHandling_e.Quit), (Text("English").Stringlocal, Text("Thai").Stringlocal, Text("Korean").Error_handling));
    }

    static string Write(string name, TableContainer table)
    {
        // The full path is returned because reloading and deleting a single file need it.
        string path = EditorResourceUtil.GetFullPath(name + ".bytes");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        EditorResourceUtil.WriteFile(path, table);
        return path;
    }

    /// <summary>Their order tells the files apart.</summary>
    static quest_meta.container Quests(int first, int second) => new() { Infos = new() { [first] = new() { Meta_id = first, Order = first }, [second] = new() { Meta_id = second, Order = first } } };
}
