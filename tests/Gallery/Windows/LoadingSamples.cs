/*
 * Lists named samples for the gallery, each a delegate that brings the patch window, its iOS
 * counterpart or the loading screen into one fixed state. Patch opens the window, halts its
 * routines and hands it back, so the delegates can then set its fields by hand. Run fills the
 * loading screen from the first zone-move row and assembles a running character from a body and
 * three pieces of gear.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.World;
using loading_meta;

namespace Ardo.Gallery;

/// <summary>The patch window, and the loading screen between two zones.</summary>
static class LoadingSamples
{
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("PatchDownload.Painting", (ui, _) => Patch(ui).m_PatchView.ShowPainting(0.42f)),
        ("PatchDownload.Slides", (ui, _) =>
        {
            PatchDownloadUI window = Patch(ui);
            window.m_CharacterObject.Active = window.m_PrevButton.Active = window.m_NextButton.Active = true;
            window.m_Character[0].Set(ConfigData.IMAGE_PATCH_LOADING_PATH + "loading03", LocalizeText.SystemTranslation(102),
                LocalizeText.SystemTranslation(202), default);
            window.m_PatchView.ShowPainting(0.94f);
            window.m_PatchView.m_LabelTitle?.Text = "";
        }),
        ("PatchDownloadIOS.Classes", (ui, _) => Menu(ui, PatchDownloadIOSUI.ChangeViewType.ContentView)),
        ("PatchDownloadIOS.Class", (ui, _) => Menu(ui, PatchDownloadIOSUI.ChangeViewType.CharacterView)),
        ("Loading.Running", (ui, _) => Run(ui)),
    ];

    /// <summary>Opens the patch window as it looks before the server answers. In the gallery no server ever answers.</summary>
    static PatchDownloadUI Patch(UIManager ui)
    {
        // While the window opens, Found is a task that never completes, so code that awaits it
        // stays pending. The real task goes back only after the routines are stopped, because the
        // property is static and outlives this sample.
        Task<bool> found = LaunchSettings.Found;
        LaunchSettings.Found = new TaskCompletionSource<bool>().Task;
        ui.Open(eUI_TYPE.PatchDownload);
        PatchDownloadUI window = ui.Get<PatchDownloadUI>(eUI_TYPE.PatchDownload)!;
        window.StopRoutines();
        LaunchSettings.Found = found;
        return window;
    }

    static void Menu(UIManager ui, PatchDownloadIOSUI.ChangeViewType view)
    {
        ui.Open<PatchDownloadIOSUI, UIEmptyParam>(eUI_TYPE.PatchDownloadIOS, default)!.ChangeView(view);
        ABPatchManager.Instance.Cancel();
    }

    /// <summary>Shows the loading screen with a running sample character in place of the player's own.</summary>
    static void Run(UIManager ui)
    {
        foreach (string bundle in Directory.EnumerateFiles(Path.Combine(App.ContentFolder, "patch"), "*.ardo", SearchOption.AllDirectories))
            Bundle.Open(bundle);
        ui.Open(eUI_TYPE.Loading);
        LoadingUI window = ui.Get<LoadingUI>(eUI_TYPE.Loading)!;
        window.m_objLoadingModel!.Active = true;
        // The predicate accepts any row, so this is simply the first one for ZONE_MOVE. At least
        // one must exist, since the next line reads it without a null check.
        loading_data row = LoadingLookups.First(ConditionType_e.ZONE_MOVE, _ => true)!;
        (window.m_lbCategory!.Text, window.m_lbTitle!.Text, window.m_lbDescription!.Text) = (row.Category, row.Title, row.Description);
        window.m_texLoading!.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(row.BackgroundPath);
        float half = Canvas.Height / 2;
        // Sizes follow the canvas: at a height of 720, half is 360, so root sits at z -396 with
        // scale 360. The runner's own scale of 0.5 then makes one unit of its model 180 canvas
        // units.
        Node root = new("runner", window.m_transModel) { LocalPosition = new(0, 0, -1.1f * half), LocalScale = new(half) };
        Node runner = Engine.Assets.Load<Node>("bundle/unit/pc/archer_female/prefabs/archer_female_ingame")!.Copy(root);
        (runner.LocalPosition, runner.LocalAngles, runner.LocalScale) = (new(0, -0.5f, -2), new(0, 180, 0), new(0.5f));
        foreach (string slot in (string[])["armour", "helmet", "shoes"])
        {
            Node part = Engine.Assets.Load<Node>($"bundle/unit/pc/archer_female/{slot}/archer_{slot}_1_female/archer_{slot}_1_female")!.Copy(runner);
            foreach (SkinnedRenderer renderer in part.GetAll<SkinnedRenderer>(below: true)) renderer.BindTo(runner);
        }
        // Set after the gear is attached, so that all parts already hang below root.
        root.SetLayer(Layers.Index("UI"));
        runner.Get<ClipPlayer>()?.Play("run_normal");
    }
}
