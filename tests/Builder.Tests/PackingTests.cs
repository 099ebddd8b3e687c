using System.Text.Json;
using Ardo.Builder.Packing;
using Xunit;

namespace Ardo.Builder.Tests;

public sealed class PackingTests : IDisposable
{
    private readonly ContentFolder _content = new();

    public void Dispose() => _content.Dispose();

    [Fact]
    public void Sources_become_archives_with_lower_case_keys_in_name_order()
    {
        _content.Write("builtin/ui/Patcher/Box.ui", "box");
        _content.Write("bundle/meta_data/b/x@questInfo.bytes", "quest");
        _content.Write("bundle/meta_data/a.txt", "a");

        Assert.True(_content.Build(), _content.Log);

        using var builtin = _content.Open("builtin");
        Assert.Equal(["assets/ui/patcher/box.ui", "assets/version_data.json"], builtin.Entries.Select(e => e.FullName));
        using var bundle = _content.Open("meta_data");
        Assert.Equal(["assets/bundle/meta_data/a.txt", "assets/bundle/meta_data/b/x@questinfo.bytes"], bundle.Entries.Select(e => e.FullName));
        Assert.Equal("bundle/meta_data/b/x@questInfo.bytes", bundle.Entries[1].Comment);
    }

    [Fact]
    public void The_patch_list_tells_name_size_and_checksum_of_every_bundle_and_forgets_removed_ones()
    {
        _content.Write("bundle/ui/a.ui", "a");
        _content.Write("bundle/old/b.txt", "b");
        Assert.True(_content.Build(), _content.Log);
        _content.Delete("bundle/old/b.txt");
        Assert.True(_content.Build(), _content.Log);

        using JsonDocument list = ReadList("patchdata/PatchList.txt");
        JsonElement entry = Assert.Single(list.RootElement.GetProperty("PreData").EnumerateArray());
        string file = _content.Bundle("ui");
        Assert.Equal("bundle/ui.ardo", entry.GetProperty("AssetBundle").GetString());
        Assert.Equal(BlockChecksum.Of(file), entry.GetProperty("CheckSum").GetString());
        Assert.Equal(new FileInfo(file).Length, entry.GetProperty("FileSize").GetInt64());
        Assert.False(File.Exists(_content.Bundle("old")));

        using JsonDocument folders = ReadList("patchdata/ABFactoryFileList.json");
        Assert.Equal(list.RootElement.GetProperty("GroupName").GetString(), folders.RootElement.GetProperty("Groups")[0].GetProperty("groupName").GetString());
        using JsonDocument version = ReadList("build_version.json");
        Assert.Equal("1.2.4", version.RootElement.GetProperty("BundleVersion").GetString());
    }

    [Fact]
    public void Only_a_changed_bundle_gets_another_revision_and_equal_content_gives_equal_bytes()
    {
        _content.Write("bundle/ui/a.ui", "a");
        _content.Write("bundle/string/English.txt", "1\tYes\t\n");
        Assert.True(_content.Build(), _content.Log);
        Dictionary<string, long> before = Revisions();
        byte[] bytes = File.ReadAllBytes(_content.Bundle("ui"));

        File.SetLastWriteTimeUtc(_content.Write("bundle/ui/a.ui", "a"), DateTime.UtcNow.AddHours(1));
        _content.Write("bundle/string/English.txt", "1\tOf course\t\n");
        Assert.True(_content.Build(), _content.Log);

        Assert.Equal(bytes, File.ReadAllBytes(_content.Bundle("ui")));
        Assert.Equal(before["bundle/ui.ardo"], Revisions()["bundle/ui.ardo"]);
        Assert.NotEqual(before["bundle/string.ardo"], Revisions()["bundle/string.ardo"]);
    }

    [Fact]
    public void The_checksum_is_the_digest_of_the_digest()
    {
        string empty = _content.Write("builtin/empty.txt", "");
        Assert.Equal("59ADB24EF3CDBE0297F05B395827453F", BlockChecksum.Of(empty));
    }

    private JsonDocument ReadList(string name) => JsonDocument.Parse(File.ReadAllText(Path.Combine(_content.PatchFolder, name)));

    private Dictionary<string, long> Revisions()
    {
        using JsonDocument list = ReadList("patchdata/PatchList.txt");
        return list.RootElement.GetProperty("PreData").EnumerateArray()
            .ToDictionary(e => e.GetProperty("AssetBundle").GetString()!, e => e.GetProperty("Revision").GetInt64());
    }
}
