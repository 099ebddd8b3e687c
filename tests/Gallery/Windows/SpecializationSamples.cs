using ardo_define;
using Ardo.Data;
using Ardo.Progression;
using Ardo.Wire;

namespace Ardo.Gallery;

/// <summary>The light and the paths, at their beginning and on their way.</summary>
static class SpecializationSamples
{
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Specialization", (ui, stage) => Show(ui, stage, DisplayUIType_e.Specialization_Enhance)),
        ("Specialization.Begin", (ui, stage) => Show(ui, stage, DisplayUIType_e.Specialization_Enhance, begun: false)),
        ("Specialization.Paths", (ui, stage) => Show(ui, stage, DisplayUIType_e.Specialization_Allocate)),
        ("Specialization.Light", (ui, stage) =>
        {
            Show(ui, stage, DisplayUIType_e.Specialization_Enhance);
            ui.Open<SpecializationResultPopup, SpecializationResultPopup.Param>(eUI_TYPE.SpecializationResultPopup, new(SpecializationUI.eTAB.Enhance, -1, null));
        }),
        ("Specialization.Path", (ui, stage) =>
        {
            Show(ui, stage, DisplayUIType_e.Specialization_Allocate);
            ui.Open<SpecializationResultPopup, SpecializationResultPopup.Param>(eUI_TYPE.SpecializationResultPopup, new(SpecializationUI.eTAB.Allocate, 2, SpecializationUI.GetPaths().First()));
        }),
    ];

    static void Show(UIManager ui, Node stage, DisplayUIType_e page, bool begun = true)
    {
        SpecializationManager manager = stage.GetOrAddComponent<SpecializationManager>();
        ((Dictionary<SyncVar, int>)DataManager.Instance.Player!)[SyncVar.PC_SPECIALIZATION_POINT] = begun ? 7 : 0;
        manager.SetSpecializationEnhanceInfo(new()
        {
            Specialization_enhance_level = begun ? 9 : 1, Specialization_enhance_material_meta_id = begun ? 1 : 2,
            Specialization_enhance_material_reset_date = begun ? new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds() + 9_000 : 0,
        });
        manager.InitAllocate();
        if (begun)
            foreach ((int path, int level) in (ReadOnlySpan<(int, int)>)[(101, 4), (102, 3), (201, 6), (301, 2)]) manager.GetAllocate(path)!.UpdateLevel(level);
        ui.Open<SpecializationUI, SpecializationUI.Param>(eUI_TYPE.Specialization, new(page))!.m_allocateLayer.m_playerView.Show(view => view.Set(GrowthSamples.Somebody()));
    }
}
