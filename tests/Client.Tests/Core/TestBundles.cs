using System.IO.Compression;
using System.Text;
using Ardo.Assets;

namespace Ardo.Core;

/// <summary>Creates bundles with only the files that a test needs, for a host without the game's content.</summary>
static class TestBundles
{
    public static void Texts(string english) => Add("string", ("English.txt", english));

    /// <param name="files">The content of each file is a text or a record.</param>
    public static void Add(string folder, params (string Name, object Content)[] files)
    {
        string bundle = $"bundle/{folder}.ardo";
        BuildUtil.SaveJsonFile(ABFactoryListManager.GetAssetListPath(), new ABFactoryFileList { RootPath = [new() { path = "" }] });
        Directory.CreateDirectory(BuildUtil.LOCAL_PATH + "bundle");
        using (ZipArchive archive = ZipFile.Open(BuildUtil.LOCAL_PATH + bundle, ZipArchiveMode.Create))
            foreach ((string name, object content) in files)
            {
                using Stream entry = archive.CreateEntry($"assets/bundle/{folder}/{name}".ToLowerInvariant()).Open();
                entry.Write(content is Schema.Record record ? Schema.Records.ToBytes(record) : Encoding.UTF8.GetBytes((string)content));
            }
        ABFactoryLoadManager.AddBundleNames([bundle]);
    }
}
