/*
 * Checks how a build turns sources into archives and patch lists. The tests write files into a
 * ContentFolder, build once or twice, and read the archives and JSON lists that result. Many rely
 * on the second build of the same folder, which must redo what has changed and keep the rest.
 * Early and Later are small steps that stand in for real ones: Early writes a file in the phase
 * for the first window, and Later runs a function that the test passes in.
 */
using System.Text.Json;
using Ardo.Builder.Packing;
using Xunit;

namespace Ardo.Builder.Tests;

public sealed class PackingTests : IDisposable
{
    readonly ContentFolder m_content = new();

    public void Dispose() => m_content.Dispose();

    [Fact]
    public void Sources_become_archives_with_lower_case_keys_in_name_order()
    {
        m_content.Write("builtin/ui/Patcher/Box.ui", "box");
        m_content.Write("bundle/meta_data/b/x@questInfo.bytes", "quest");
        m_content.Write("bundle/meta_data/a.txt", "a");

        Assert.True(m_content.Build(), m_content.Log);

        using var builtin = m_content.Open("builtin");
        // version_data.json comes from the constructor of ContentFolder, so it is in the archive
        // without being written here.
        Assert.Equal(["assets/ui/patcher/box.ui", "assets/version_data.json"], builtin.Entries.Select(e => e.FullName));
        using var bundle = m_content.Open("meta_data");
        Assert.Equal(["assets/bundle/meta_data/a.txt", "assets/bundle/meta_data/b/x@questinfo.bytes"], bundle.Entries.Select(e => e.FullName));
        // The key is in lower case, so the comment of the entry is what still tells the real
        // spelling of the source path.
        Assert.Equal("bundle/meta_data/b/x@questInfo.bytes", bundle.Entries[1].Comment);
    }

    /// <summary>
    /// A folder without a line in downloads.txt, here ui, is loaded in advance and listed in
    /// PreData. "later" moves it to Data, and "never" keeps it out of both lists.
    /// </summary>
    [Fact]
    public void Folders_can_be_downloaded_later_or_never()
    {
        foreach (string folder in (string[])["ui", "films", "drafts"]) m_content.Write($"bundle/{folder}/a.txt", "a");
        m_content.Write("downloads.txt", "films later\ndrafts never");
        Assert.True(m_content.Build(), m_content.Log);
        using JsonDocument list = ReadList("patchdata/PatchList.txt");
        Assert.Equal(["bundle/ui.ardo"], Names("PreData"));
        Assert.Equal(["bundle/films.ardo"], Names("Data"));

        string[] Names(string part) => [.. list.RootElement.GetProperty(part).EnumerateArray().Select(entry => entry.GetProperty("AssetBundle").GetString()!)];
    }

    [Fact]
    public void Each_sub_folder_of_a_split_folder_is_a_download_of_its_own()
    {
        foreach (string folder in (string[])["ui/box", "ui/map", "unit"]) m_content.Write($"bundle/{folder}/a.txt", "a");
        m_content.Write("downloads.txt", "ui split\nui/map later");
        Assert.True(m_content.Build(), m_content.Log);
        // Revisions reads only PreData, so ui/map is missing here because of its "later"; its
        // archive is still built, as the next line shows.
        Assert.Equal(["bundle/ui/box.ardo", "bundle/unit.ardo"], Revisions().Keys);
        Assert.Equal(["assets/bundle/ui/map/a.txt"], m_content.Open("ui/map").Entries.Select(entry => entry.FullName));
        using JsonDocument folders = ReadList("patchdata/ABFactoryFileList.json");
        // The folders come in descending order of name, with ui itself marked as the root of its
        // two parts. The tagIndex is 1 for the folder that is loaded later and 0 for the others.
        Assert.Equal([("unit", 0, false), ("ui/map", 1, false), ("ui/box", 0, false), ("ui", 0, true)],
            folders.RootElement.GetProperty("RootPath").EnumerateArray().Select(node => (node.GetProperty("path").GetString()!,
                node.GetProperty("tagIndex").GetInt32(), node.GetProperty("isRoot").GetBoolean())));

        // A file directly in a split folder would belong to none of its downloads, so the build
        // must refuse it.
        m_content.Write("bundle/ui/stray.txt", "a");
        Assert.False(m_content.Build());
        Assert.Contains("bundle/ui/ is split", m_content.Log);
    }

    /// <summary>
    /// The function given to Later lists the output folder in the middle of the build, which is the
    /// only way to see files that exist just for a while. At that moment the first build has
    /// finished first.ardo and keeps its progress in "painting", but hasn't packed builtin.ardo
    /// yet.
    /// </summary>
    [Fact]
    public void The_first_build_packs_what_a_window_needs_before_the_rest_and_tells_how_far_it_is()
    {
        m_content.Write("builtin/ui/Patcher/Box.ui", "box");
        string[] seen = [];
        var rest = new Later(files =>
            seen = [.. Directory.EnumerateFiles(Path.Combine(files.Content, "../out")).Select(file => Path.GetFileName(file)).Order()]);

        Assert.True(m_content.Build(new Early(), rest), m_content.Log);
        Assert.Equal(["first.ardo", "painting"], seen);
        using (var first = m_content.Open("first")) Assert.Contains(first.Entries, entry => entry.FullName == "assets/sign.txt");
        // The progress file must be gone once the build has ended.
        Assert.DoesNotContain("painting", Directory.EnumerateFiles(Path.GetDirectoryName(m_content.Archive("first"))!).Select(Path.GetFileName));

        // later.txt is the source of Later, so changing it makes the step run again and fill
        // "seen" anew. Now builtin.ardo is there from the first build, so no progress is written.
        m_content.Write("later.txt", "changed");
        Assert.True(m_content.Build(new Early(), rest), m_content.Log);
        Assert.Contains("builtin.ardo", seen);
        Assert.DoesNotContain("painting", seen);
    }

    [Fact]
    public void After_a_killed_first_build_the_next_one_deletes_the_progress_for_which_the_game_waits()
    {
        Assert.True(m_content.Build(new Early()), m_content.Log);
        // Puts back the file that a build killed halfway would leave behind. No source has changed
        // since, so this shows that even a build with nothing to do clears it away.
        string left = Path.Combine(Path.GetDirectoryName(m_content.Archive("builtin"))!, "painting");
        File.WriteAllText(left, "4 5");

        Assert.True(m_content.Build(new Early()), m_content.Log);
        Assert.False(File.Exists(left));
    }

    [Fact]
    public void A_full_disk_is_reported_in_a_sentence()
    {
        // The second argument becomes the HResult of the exception, which is how the platform
        // tells a full disk; the number differs between Windows and the others.
        Assert.False(m_content.Build(new Later(_ => throw new IOException("No space", OperatingSystem.IsWindows() ? unchecked((int)0x80070070) : 28))));
        Assert.StartsWith("The disk is full", m_content.Log);
    }

    [Fact]
    public void An_archive_that_a_power_cut_has_left_empty_is_packed_anew()
    {
        Assert.True(m_content.Build(), m_content.Log);
        byte[] packed = File.ReadAllBytes(m_content.Archive("builtin"));
        // The sources stay as they were, so a build that looked only at them would keep the empty
        // archive. The comparison below also needs packing to give equal bytes for equal content.
        File.WriteAllBytes(m_content.Archive("builtin"), []);

        Assert.True(m_content.Build(), m_content.Log);
        Assert.Equal(packed, File.ReadAllBytes(m_content.Archive("builtin")));
    }

    [Fact]
    public void The_patch_list_tells_name_size_and_checksum_of_every_bundle_and_forgets_removed_ones()
    {
        m_content.Write("bundle/ui/a.ui", "a");
        m_content.Write("bundle/old/b.txt", "b");
        Assert.True(m_content.Build(), m_content.Log);
        // The folder "old" has no file left after this, so the second build must drop it from the
        // list and delete its archive as well.
        m_content.Delete("bundle/old/b.txt");
        Assert.True(m_content.Build(), m_content.Log);

        using JsonDocument list = ReadList("patchdata/PatchList.txt");
        JsonElement entry = Assert.Single(list.RootElement.GetProperty("PreData").EnumerateArray());
        string file = m_content.Bundle("ui");
        Assert.Equal("bundle/ui.ardo", entry.GetProperty("AssetBundle").GetString());
        Assert.Equal(BlockChecksum.Of(file), entry.GetProperty("CheckSum").GetString());
        Assert.Equal(new FileInfo(file).Length, entry.GetProperty("FileSize").GetInt64());
        Assert.False(File.Exists(m_content.Bundle("old")));

        using JsonDocument folders = ReadList("patchdata/ABFactoryFileList.json");
        // The two lists name the same group, so they must be written with the same value.
        Assert.Equal(list.RootElement.GetProperty("GroupName").GetString(), folders.RootElement.GetProperty("Groups")[0].GetProperty("groupName").GetString());
        using JsonDocument version = ReadList("build_version.json");
        Assert.Equal("1.2.4", version.RootElement.GetProperty("BundleVersion").GetString());
    }

    [Fact]
    public void Only_a_changed_bundle_gets_another_revision_and_equal_content_gives_equal_bytes()
    {
        m_content.Write("bundle/ui/a.ui", "a");
        m_content.Write("bundle/string/English.txt", "1\tYes\t\n");
        Assert.True(m_content.Build(), m_content.Log);
        Dictionary<string, long> before = Revisions();
        byte[] bytes = File.ReadAllBytes(m_content.Bundle("ui"));

        // The same text is written again with a time one hour ahead, so a build that went by time
        // stamps would give the bundle another revision.
        File.SetLastWriteTimeUtc(m_content.Write("bundle/ui/a.ui", "a"), DateTime.UtcNow.AddHours(1));
        m_content.Write("bundle/string/English.txt", "1\tOf course\t\n");
        Assert.True(m_content.Build(), m_content.Log);

        Assert.Equal(bytes, File.ReadAllBytes(m_content.Bundle("ui")));
        Assert.Equal(before["bundle/ui.ardo"], Revisions()["bundle/ui.ardo"]);
        Assert.NotEqual(before["bundle/string.ardo"], Revisions()["bundle/string.ardo"]);
    }

    [Fact]
    public void The_checksum_is_the_digest_of_the_digest()
    {
        string empty = m_content.Write("builtin/empty.txt", "");
        // A fixed value is compared here, because the test of the patch list computes its
        // expectation with BlockChecksum itself and wouldn't notice a changed algorithm.
        Assert.Equal("59ADB24EF3CDBE0297F05B395827453F", BlockChecksum.Of(empty));
    }

    /// <summary>
    /// The caller disposes the document, and must have built before, or the file is missing.
    /// </summary>
    JsonDocument ReadList(string name) => JsonDocument.Parse(File.ReadAllText(Path.Combine(m_content.PatchFolder, name)));

    /// <summary>
    /// Maps each bundle of PreData to its revision. Bundles that load later aren't included, and a
    /// bundle listed twice would throw.
    /// </summary>
    Dictionary<string, long> Revisions()
    {
        using JsonDocument list = ReadList("patchdata/PatchList.txt");
        return list.RootElement.GetProperty("PreData").EnumerateArray()
            .ToDictionary(e => e.GetProperty("AssetBundle").GetString()!, e => e.GetProperty("Revision").GetInt64());
    }

    /// <summary>
    /// Writes into builtin during the FirstWindow phase, so its file ends up in the archive "first"
    /// as assets/sign.txt.
    /// </summary>
    sealed class Early : BuildStep
    {
        public override string Name => "early";
        public override IReadOnlyList<string> Sources => ["early.txt"];
        public override BuildPhase Phase => BuildPhase.FirstWindow;
        public override void Make(StepFiles files) => files.Write("builtin/sign.txt", "sign");
    }

    /// <summary>
    /// Keeps the default phase, so it runs after Early. What the function throws comes out of Make,
    /// which the test of the full disk uses.
    /// </summary>
    sealed class Later(Action<StepFiles> make) : BuildStep
    {
        public override string Name => "later";
        public override IReadOnlyList<string> Sources => ["later.txt"];
        public override void Make(StepFiles files) => make(files);
    }
}
