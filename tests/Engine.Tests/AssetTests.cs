/*
 * Tests how assets are found, shared, freed and read from bundles, and how scenes are loaded and
 * left. The Archive helpers write small zip files into the data folder, and the tests open these
 * as bundles and ask for assets by key, from the bundle itself or through Assets, which searches
 * the open ones. Much of it concerns lifetime: what closing a bundle, freeing unused assets or
 * ending the program does to objects that are still held.
 */
using System.IO.Compression;
using System.Text;
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public sealed class AssetTests : TestHost
{
    [Fact]
    public void KeysAreForgivingAndAssetsAreMadeOnce()
    {
        Bundle bundle = Bundle.Open(Archive("meta.ardo", ("bundle/meta_data/quest@questInfo.bytes", "q"), ("bundle/list.txt", "\uFEFFl"),
            ("bundle/list2.txt", "l2")))!;
        // Names come in lower case, with the assets/ prefix and in ordinal order.
        Assert.Equal(["assets/bundle/list.txt", "assets/bundle/list2.txt", "assets/bundle/meta_data/quest@questinfo.bytes"], bundle.Names);
        // Backslashes, capitals, a missing extension and a space at the end all lead to the same
        // asset. Its Name keeps the capitals, which come from the comment of the zip entry.
        DataAsset table = Assets.Load<DataAsset>("Bundle\\META_data/quest@questinfo ")!;
        Assert.Equal(("quest@questInfo", "q"), (table.Name, table.Text));
        Assert.Same(table, bundle.Load<DataAsset>("assets/bundle/meta_data/quest@questinfo.bytes"));
        // The byte order mark is not part of the text, and the key isn't confused with list2,
        // which merely begins alike.
        Assert.Equal("l", Assets.Load<DataAsset>("bundle/list")!.Text);
        Assert.Null(Assets.Load<DataAsset>("../bundle/list"));
        Assert.Null(Assets.Find<DataAsset>(""));
        Assert.Contains(Messages, message => message.Text.Contains("../bundle/list", StringComparison.Ordinal));
        // Closing with objects destroys the assets that were handed out, so Live gives null even
        // for a reference that is still held.
        bundle.Close(withObjects: true);
        Assert.Null(table.Live());
        Assert.Null(Assets.Find<DataAsset>("bundle/list"));
    }

    [Fact]
    public void AMissingBundleIsOpenedWhenItsAssetIsWanted()
    {
        string file = Archive("late.ardo", ("bundle/a.txt", "a"));
        // The opener is asked when no open bundle has the key. It returns true if it has opened
        // one, and the search then succeeds.
        Assets.Opener = key => key.StartsWith("bundle/", StringComparison.Ordinal) && Bundle.Open(file) != null;
        Assert.Equal("a", Assets.Load<DataAsset>("bundle/a")!.Text);
        Assert.Null(Bundle.Open(file + "x"));
    }

    [Fact]
    public void UnusedAssetsAreFreedAndUsedOnesStay()
    {
        Bundle.Open(Archive("some.ardo", ("a.txt", "a"), ("b.txt", "b")));
        DataAsset used = Assets.Load<DataAsset>("a")!;
        // Only the number is kept, so the test holds no reference to asset b. If b is loaded again
        // after the cleanup, it is a new object with a new number.
        int unused = IdOf("b");
        Assets.FreeUnused();
        Assert.Same(used, Assets.Load<DataAsset>("a"));
        Assert.NotEqual(unused, IdOf("b"));

        static int IdOf(string key) => Assets.Load<DataAsset>(key)!.InstanceId;
    }

    [Fact]
    public void WhatIsReadOnlyWhenNeededOutlivesItsBundle()
    {
        byte[] pixels = [255, 0, 0, 255, 0, 255, 0, 255];
        string file = Archive("old.ardo", ("lamp.png", new Texture(2, 1, pixels).ToPng()));
        Bundle bundle = Bundle.Open(file)!;
        Texture lamp = bundle.Load<Texture>("lamp")!;
        bundle.Close(withObjects: false);
        // The file no longer contains the picture when Pixels is read for the first time, so the
        // data must have been secured by the time the bundle was closed.
        File.WriteAllText(file, "a patch");
        Assert.Equal(pixels, lamp.Pixels);
    }

    [Fact]
    public void WhatIsStillReadWhenTheProgramEndsIsReadFirst()
    {
        byte[] pixels = [255, 0, 0, 255, 0, 255, 0, 255];
        Texture sky = Bundle.Open(Archive("sky.ardo", ("sky.png", new Texture(2, 1, pixels).ToPng())))!.Load<Texture>("sky")!;
        byte[]? read = null;
        App.System<AssetStore>().InBackground(() =>
        {
            // The delay makes sure that the job is still pending when Reopen begins. Unless Reopen
            // waits for it, read is still null afterwards.
            Thread.Sleep(100);
            read = sky.Pixels;
        });
        Reopen();
        Assert.Equal(pixels, read);
    }

    [Fact]
    public void ScenesReportDoneEvenWhenTheyAreMissing()
    {
        Node before = new("before"), kept = new("kept");
        kept.Keep();
        // Loading isn't done within the call, but one frame later it is, even for a missing scene.
        // The old scene then stays, so before is still alive.
        Loading loading = Scenes.Load("nowhere", additive: false);
        Assert.False(loading.Done);
        Step();
        Assert.True(loading.Done);
        Assert.NotNull(before.Live());
        // Leaving the scene destroys its nodes with the next frame, except those marked with Keep.
        Scenes.Unload("main");
        Step();
        Assert.Equal((null, kept), (before.Live(), kept.Live()));
        Assert.Equal(["main"], Scenes.Loaded);
    }

    string Archive(string name, params (string Key, string Text)[] entries) =>
        Archive(name, Array.ConvertAll(entries, entry => (entry.Key, Encoding.UTF8.GetBytes(entry.Text))));

    /// <summary>
    /// Writes the entries sorted by lower-case key, the order in which a bundle lists its names.
    /// The file must not exist yet, and it is complete only when zip is disposed on return.
    /// </summary>
    string Archive(string name, params (string Key, byte[] Bytes)[] entries)
    {
        string file = Path.Combine(Device.DataFolder, name);
        using ZipArchive zip = ZipFile.Open(file, ZipArchiveMode.Create);
        foreach ((string key, byte[] bytes) in entries.OrderBy(entry => entry.Key.ToLowerInvariant(), StringComparer.Ordinal))
        {
            ZipArchiveEntry entry = zip.CreateEntry("assets/" + key.ToLowerInvariant());
            // The entry's name is in lower case, so the original spelling is kept here.
            entry.Comment = key;
            using Stream stream = entry.Open();
            stream.Write(bytes);
        }
        return file;
    }
}
