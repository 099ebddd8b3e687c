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
    readonly AssetbundleInfo m_list = new() { m_ResourceVersion = 7 };

    public PatchManagerTests()
    {
        LaunchSettings.Server = m_server.Address;
        foreach (string name in (string[])[A, B])
        {
            m_server.Add(name);
            byte[] bundle = m_server.Bundle(name);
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
        m_server.Files["out/12/" + B] = whole[..^1];
        Run(Agree, () =>
        {
            Assert.False(File.Exists(BuildUtil.LOCAL_PATH + B));
            m_server.Files["out/12/" + B] = whole;
            Agree();
        });
        Assert.Equal(whole, File.ReadAllBytes(BuildUtil.LOCAL_PATH + B));
        Assert.Equal((7, 2), (AssetBundleManager.LoadVersion(), m_registry.LoadedCount));
        Run();
        Assert.Equal(0, m_registry.LoadedCount);
    }

    [Fact]
    public void RefusesAListThatNamesFilesElsewhere()
    {
        m_list.m_BundleList[0].m_FileName = "../../stolen.ardo";
        Assert.Throws<PatchException>(() => m_registry.InitializePatchListByJsonBuffer(BuildUtil.LOCAL_PATH, Json.Write(m_list)));
        Assert.Null(m_registry.GetEntry(B));
    }

    [Fact]
    public void KeepsABundleOpenAsLongAsSomebodyNeedsIt()
    {
        Run(Agree);
        AssetInfo a = m_registry.GetEntry(A)!, b = m_registry.GetEntry(B)!;
        Assert.Equal((1, 2), (a.m_RefCount, b.m_RefCount));
        m_registry.UnLoadAssetBundle(B);
        Assert.NotNull(b.m_AssetBundle);
        m_registry.UnLoadAssetBundle(A);
        Assert.Null(b.m_AssetBundle);
        Assert.Equal(0, m_registry.LoadedCount);
    }

    [Fact]
    public void ABundleThatIsNeededOnTwoWaysIsHeldOnce()
    {
        const string C = "bundle/c.ardo";
        m_server.Add(C);
        m_list.m_BundleList.Add(new() { m_FileName = C });
        Directory.CreateDirectory(BuildUtil.LOCAL_PATH + "bundle");
        foreach (string name in (string[])[A, B, C]) File.WriteAllBytes(BuildUtil.LOCAL_PATH + name, m_server.Bundle(name));
        File.WriteAllText(BuildUtil.LOCAL_PATH + "needs", Json.Write(new RootManifest { Dependencies = { [A] = [B, C], [B] = [C] } }));
        m_registry.InitializePatchListByJsonBuffer(BuildUtil.LOCAL_PATH, Json.Write(m_list));
        m_registry.InitializeManifest("needs");
        m_registry.LoadAssetBundle(A);
        Assert.Equal(3, m_registry.LoadedCount);
        m_registry.UnLoadAssetBundle(A);
        Assert.Equal(0, m_registry.LoadedCount);
    }
}
