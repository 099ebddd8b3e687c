/*
 * Writes a bundle of 120 generated item tables, registers it with the asset loader and lets the
 * game load it while its frames go on. Write has to finish first, because the archive is complete
 * only when it is disposed at the end of that method. Run then divides the row count by the game
 * time that the load took, and compares the longest frame with a limit.
 */
using System.IO.Compression;
using Ardo.Assets;
using Ardo.Data;
using Ardo.Schema;
using item_meta;

namespace Ardo.Benchmarks;

/// <summary>Loads very large static tables while the game runs, and measures the longest frame.</summary>
sealed class TableBenchmark : Benchmark
{
    const int FILES = 120, ROWS = 500;
    const string BUNDLE = "bundle/meta_data.ardo";

    public override void Run()
    {
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        using (GameRun game = new(folder))
        {
            Write(BuildUtil.LOCAL_PATH + BUNDLE);
            BuildUtil.SaveJsonFile(ABFactoryListManager.GetAssetListPath(), new ABFactoryFileList { RootPath = [new() { path = "" }] });
            ABFactoryLoadManager.AddBundleNames([BUNDLE]);
            Task? load = null;
            double start = game.Seconds;
            // The load starts inside the game's loop, so the variable stays null until the posted
            // action has run. The pattern below treats null as not yet completed.
            App.Post(() => load = MetaTable.Instance.LoadAsync());
            game.Until(() => load is { IsCompleted: true });
            double seconds = game.Seconds - start;
            Tell("rows", MetaTable.Instance.GetCount<item_data>(), "rows");
            Tell("loaded", MetaTable.Instance.GetCount<item_data>() / seconds, "rows a second");
            // The client loads tables for up to 35 ms of a frame, and then still finishes the current file. The frame's other work adds to that, hence the
            // limit of 45 ms.
            Tell("longest frame while loading", game.LongestFrame, "ms", 45);
        }
        Directory.Delete(folder, recursive: true);
    }

    static void Write(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using ZipArchive archive = ZipFile.Open(path, ZipArchiveMode.Create);
        List<string> names = [];
        for (int file = 0; file < FILES; file++)
        {
            container table = new() { Infos = [] };
            for (int row = 0; row < ROWS; row++)
            {
                // Ids continue from file to file and never repeat: file 0 has 1 to 500, and file
                // 119 ends with 119 × 500 + 499 + 1 = 60,000.
                int id = (file * ROWS) + row + 1;
                table.Infos.Add(id, new() { Meta_id = id, Effect_path = $"thing_{id % 97}", StackCount = 99, Sell_price = id % 1000, Sellable = true });
            }
            names.Add($"bundle/meta_data/part{file}@item.bytes");
            Add(names[^1], table.ToBytes());
        }
        // The list names each table without the "assets/" prefix that Add puts before it, and can
        // be written only after the loop has collected the names.
        Add("bundle/meta_data/list.txt", System.Text.Encoding.UTF8.GetBytes(string.Join('\n', names)));

        void Add(string name, byte[] bytes)
        {
            using Stream entry = archive.CreateEntry("assets/" + name, CompressionLevel.Fastest).Open();
            // The entry is closed when Add returns, which has to happen before the next one is
            // created: an archive in Create mode allows only one open entry.
            entry.Write(bytes);
        }
    }
}
