/*
 * Tests PatchManager, which runs a patch and asks the player through message boxes, and
 * AssetBundleManager, which keeps the entries, dependencies and reference counts of bundles. The
 * constructor offers bundles A and B on a local server, where A depends on B. Tests of the whole
 * patch go through Run, which serves the list and answers each box in turn. The others write
 * bundles to LOCAL_PATH and then call the registry directly, first with the patch list and then
 * with the manifest.
 */
using System.Security.Cryptography;
using System.Text;
using Ardo.Assets;
using Ardo.Ui;

namespace Ardo;

public sealed class PatchManagerTests : GameHost, IDisposable
{
    const string A = "bundle/a.ardo", B = "bundle/b.ardo";

    readonly PatchServer m_server = new();
    readonly AssetBundleManager m_registry = new Node("registry").Add<AssetBundleManager>();
    readonly PatchManager m_manager = new Node("patch").Add<PatchManager>();
    /// <summary>
    /// Run serves this list anew each time, so changes count if they are made before Run.
    /// </summary>
    readonly AssetbundleInfo m_list = new() { m_ResourceVersion = 7 };

    public PatchManagerTests()
    {
        LaunchSettings.Server = m_server.Address;
        foreach (string name in (string[])[A, B])
        {
            m_server.Add(name);
            byte[] bundle = m_server.Bundle(name);
            // The file version is part of the address: version 12 of bundle/a.ardo is requested as
            // out/12/bundle/a.ardo.
            m_server.Files["out/12/" + name] = bundle;
            m_list.m_BundleList.Add(new()
            {
                m_FileName = name, m_FileVersion = "12", m_FileSize = bundle.Length, m_ResVersion = 7,
                m_FileChecksum = Convert.ToHexStringLower(SHA1.HashData(bundle)),
            });
        }
        Serve(BuildUtil.PLATFORM_NAME, new RootManifest { AssetBundleManifest = [A, B], Dependencies = { [A] = [B] } });
    }

    void IDisposable.Dispose()
    {
        LaunchSettings.Server = "";
        m_server.Dispose();
        Dispose();
    }

    void Serve(string name, object record) => m_server.Files[name] = Encoding.UTF8.GetBytes(Json.Write(record));

    /// <summary>
    /// Performs one patch from start to end and calls one answer for each message box expected, in
    /// order. An answer has to close its box, or the next answer would be given to the same one.
    /// </summary>
    void Run(params Action[] answers)
    {
        Serve(BuildUtil.JSON_NAME, m_list);
        Task run = m_manager.SetCurrentState(PatchManager.eState.Initialize);
        foreach (Action answer in answers)
        {
            Until(() => UIManager.Instance!.IsOpenUI(eUI_TYPE.MsgBox_Patch), live: true);
            answer();
        }
        Until(() => run.IsCompleted, live: true);
    }

    static void Agree() => UIManager.Instance!.Get<PatchMsgBoxUI>(eUI_TYPE.MsgBox_Patch)!.OnClickOK();

    [Fact]
    public void PatchesAfterAFailureAndTheNextTimeHasNothingToDo()
    {
        byte[] whole = m_server.Files["out/12/" + B];
        // One byte is missing, so neither size nor checksum fits the list. The second box appears
        // after this failure; its answer first restores the file and then agrees to another
        // attempt.
        m_server.Files["out/12/" + B] = whole[..^1];
        Run(Agree, () =>
        {
            Assert.False(File.Exists(BuildUtil.LOCAL_PATH + B));
            m_server.Files["out/12/" + B] = whole;
            Agree();
        });
        Assert.Equal(whole, File.ReadAllBytes(BuildUtil.LOCAL_PATH + B));
        Assert.Equal((7, 2), (AssetBundleManager.LoadVersion(), m_registry.LoadedCount));
        // No answers are given, so this run must finish without asking the player, and it loads no
        // bundle.
        Run();
        Assert.Equal(0, m_registry.LoadedCount);
    }

    [Fact]
    public void RefusesAListThatNamesFilesElsewhere()
    {
        m_list.m_BundleList[0].m_FileName = "../../stolen.ardo";
        Assert.Throws<PatchException>(() => m_registry.InitializePatchListByJsonBuffer(BuildUtil.LOCAL_PATH, Json.Write(m_list)));
        // B has a valid entry, but one bad name makes the registry refuse the list as a whole.
        Assert.Null(m_registry.GetEntry(B));
    }

    [Fact]
    public void KeepsABundleOpenAsLongAsSomebodyNeedsIt()
    {
        Run(Agree);
        AssetInfo a = m_registry.GetEntry(A)!, b = m_registry.GetEntry(B)!;
        // B is held once for itself and once for A. Unloading B lowers its count from 2 to 1 and
        // keeps it open; unloading A then releases both.
        Assert.Equal((1, 2), (a.m_RefCount, b.m_RefCount));
        m_registry.UnLoadAssetBundle(B);
        Assert.NotNull(b.m_AssetBundle);
        m_registry.UnLoadAssetBundle(A);
        Assert.Null(b.m_AssetBundle);
        Assert.Equal(0, m_registry.LoadedCount);
    }

    /// <summary>The patch list is made from the files of a folder, in which one bundle exists in two languages.</summary>
    [Fact]
    public void TheSelectedLanguageOfABundleIsOpened()
    {
        const string KOREAN = "bundle/say.korea.ardo", ENGLISH = "bundle/say.english.ardo", OTHER = "bundle/sing.english.ardo";
        Directory.CreateDirectory(BuildUtil.LOCAL_PATH + "bundle");
        File.WriteAllText(BuildUtil.LOCAL_PATH + "variants", Json.Write(new RootManifest { AssetBundlesWithVariant = [OTHER, KOREAN, ENGLISH] }));
        AssetbundleInfo empty = new() { m_ResourceVersion = 7, m_DeletedBundleList = [OTHER] };
        m_registry.InitializePatchListByJsonBuffer(BuildUtil.LOCAL_PATH, Json.Write(empty));
        Assert.True(m_registry.InitializeManifest("variants"));
        foreach (string name in (string[])[KOREAN, ENGLISH, OTHER])
        {
            m_server.Add(name);
            File.WriteAllBytes(BuildUtil.LOCAL_PATH + name, m_server.Bundle(name));
            // The entry is added by its full path but found by its name below LOCAL_PATH. Its
            // resource version 7 comes from the patch list, which has no bundles of its own.
            Assert.Equal((name, 7), (m_registry.AddEntry(BuildUtil.LOCAL_PATH + name)!.m_FileName, m_registry.GetEntry(name)!.m_ResVersion));
        }
        m_registry.SetLanguage(eLanguage.english);
        m_registry.LoadAssetBundle(KOREAN);
        // The Korean name is requested while English is selected, so the entry of the Korean name
        // holds the English bundle.
        Assert.Equal(["assets/bundle/say.english/note.txt"], m_registry.GetEntry(KOREAN)!.m_AssetBundle!.Names);

        // Deletes the files that the patch list names as deleted, here OTHER. Its entry is removed
        // separately below, which leaves two for the export.
        m_registry.DeleteRemovedFile();
        Assert.False(File.Exists(BuildUtil.LOCAL_PATH + OTHER));
        m_registry.RemoveEntry(OTHER);
        AssetInfo korean = m_registry.GetEntry(KOREAN)!;
        File.AppendAllText(BuildUtil.LOCAL_PATH + KOREAN, "!");
        Assert.False(m_registry.CheckEntry(korean));
        // The file has grown by one byte and no longer matches its entry, so the entry is brought
        // in line with the file before the list is exported.
        m_registry.SetEntryFromFile(korean);
        m_registry.SortInfo();
        m_registry.ExportInfo(BuildUtil.LOCAL_PATH + "list");
        AssetbundleInfo list = BuildUtil.LoadJsonFile<AssetbundleInfo>(BuildUtil.LOCAL_PATH + "list")!;
        Assert.Equal((2, list.m_BundleList.Sum(info => info.m_FileSize), KOREAN), (list.m_TotalCount, list.m_TotalSize, list.m_BundleList[0].m_FileName));
    }

    [Fact]
    public void AssetsOpenTheirBundle()
    {
        const string NOTE = "bundle/note.ardo";
        m_server.Add(NOTE);
        Directory.CreateDirectory(BuildUtil.LOCAL_PATH + "bundle");
        File.WriteAllBytes(BuildUtil.LOCAL_PATH + NOTE, m_server.Bundle(NOTE));
        File.WriteAllText(BuildUtil.LOCAL_PATH + "needs", Json.Write(new RootManifest()));
        BuildUtil.SaveJsonFile(ABFactoryListManager.GetAssetListPath(), new ABFactoryFileList { RootPath = [new() { path = "" }] });
        m_registry.InitializePatchListByJsonBuffer(BuildUtil.LOCAL_PATH, Json.Write(new AssetbundleInfo { m_BundleList = [new() { m_FileName = NOTE }] }));
        // The bundle's file and entry exist already, but nothing can be loaded until the manifest
        // with the dependencies is known.
        Assert.Null(m_registry.LoadAssetInternalByFile<DataAsset>(NOTE));
        m_registry.InitializeManifest("needs");
        Assert.Equal(NOTE + " 1", m_registry.LoadAssetInternalByFile<DataAsset>(NOTE)?.Text);
        DataAsset? later = null;
        // The task is not awaited, because Until has to keep the game running while the asset is
        // being loaded.
        _ = Load();
        Until(() => later is not null);
        Assert.Equal(NOTE + " 1", later!.Text);

        async Task Load() => later = await m_registry.LoadAssetAsync<DataAsset>("bundle/note/Note");
    }

    /// <summary>
    /// The bundle name is cut at a depth that depends on the folder: three parts for cutscene, two
    /// for cammove. A path in an unknown folder is returned unchanged.
    /// </summary>
    [Theory]
    [InlineData("bundle/cutscene/harbour/night/lamp", "bundle/cutscene/harbour")]
    [InlineData("bundle/cammove/one", "bundle/cammove")]
    [InlineData("bundle/nowhere/one", "bundle/nowhere/one")]
    public void AnAssetBelongsToTheBundleOfItsFolder(string asset, string bundle) => Assert.Equal(bundle, AssetBundleManager.FindBundleList(asset));

    [Fact]
    public void ABundleThatIsNeededOnTwoWaysIsHeldOnce()
    {
        const string C = "bundle/c.ardo";
        m_server.Add(C);
        m_list.m_BundleList.Add(new() { m_FileName = C });
        Directory.CreateDirectory(BuildUtil.LOCAL_PATH + "bundle");
        foreach (string name in (string[])[A, B, C]) File.WriteAllBytes(BuildUtil.LOCAL_PATH + name, m_server.Bundle(name));
        // A needs C directly and also through B.
        File.WriteAllText(BuildUtil.LOCAL_PATH + "needs", Json.Write(new RootManifest { Dependencies = { [A] = [B, C], [B] = [C] } }));
        m_registry.InitializePatchListByJsonBuffer(BuildUtil.LOCAL_PATH, Json.Write(m_list));
        m_registry.InitializeManifest("needs");
        m_registry.LoadAssetBundle(A);
        // A now has two holders, so the first unloading leaves all three bundles open. The second
        // must release C as often as it was taken, or the count would not return to 0.
        m_registry.AddRef(A);
        m_registry.UnLoadAssetBundle(A);
        Assert.Equal(3, m_registry.LoadedCount);
        m_registry.UnLoadAssetBundle(A);
        Assert.Equal(0, m_registry.LoadedCount);
    }
}
