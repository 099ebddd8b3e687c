using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.DevTools;

/// <summary>The developers' test scene, which loads the zone given on the command line.</summary>
public sealed class TestInGame : IScene
{
    public void Initialize(Action<FadeScreenUI.eState> PostUI_callback)
    {
        OpenBundles();
        MetaTable.Instance.Load();
        InitProcess();
        ConstructUI();
        PostUI_callback(FadeScreenUI.eState.FadeOut);
    }

    public void Update()
    {
    }

    public void Release()
    {
        DestroyUI();
        TestGameManager.Instance?.Node.Destroy();
    }

    public void ConstructUI()
    {
        UIManager.Instance?.Register(eUI_TYPE.Loading, bImmediatelyOpen: true);
        UIManager.Instance?.Register(eUI_TYPE.InGameInfo, bImmediatelyOpen: false);
    }

    public void DestroyUI() => UIManager.Instance?.RemoveAll(bComplete: false);

    public eSCENE_TYPE GetSceneType() => eSCENE_TYPE.TestInGame;

    /// <summary>Opens all bundles that an earlier start of the game has downloaded, since this scene comes without the patch scene.</summary>
    static void OpenBundles()
    {
        if (!Directory.Exists(BuildUtil.LOCAL_PATH)) return;
        string[] names = [.. Directory.EnumerateFiles(BuildUtil.LOCAL_PATH, "*" + BuildUtil.ASSETBUNDLE_EXT, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(BuildUtil.LOCAL_PATH, file).Replace('\\', '/'))];
        ABFactoryLoadManager.AddBundleNames(names);
        foreach (string name in names) ABFactoryLoadManager.GetAssetBundle(name);
    }

    static void InitProcess()
    {
        DataManager.Instance.Access<Data.World>().SetZoneMetaData(Main.Instance?.DEV.Zone ?? 0);
        EngineFunc.InstantResourceObj<Node>(ConfigData.TESTGAME_OBJECT_PATH);
    }
}
