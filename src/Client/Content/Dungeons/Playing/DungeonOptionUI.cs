using Ardo.Data;
using Ardo.Options;
using Ardo.Ui;
using ardo_define;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>The menu during a dungeon or match: continue, options or sleep mode.</summary>
public sealed class DungeonOptionUI : UIBase2D
{
    const int STAY_AWAKE = 86165;

    public Button m_btnSleepMode = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DungeonOption;

    public override void Initialize() => m_btnSleepMode.DisabledReason = SleepModeEnable() ? "" : LocalizeText.Translation(STAY_AWAKE);

    /// <summary>Returns whether sleep mode is available: not in the colosseum, mini games and dark nests.</summary>
    public static bool SleepModeEnable() => DataManager.Instance.Access<Data.World>().ZoneType switch
    {
        AreaType_e.Colosseum or AreaType_e.MiniGame => false,
        AreaType_e.Dungeon => !DungeonManager.IsDungeonType(DungeonType_e.Darknest),
        _ => true,
    };

    [Bound]
    void OnOpenSystemOption() =>
        UIManager.Instance?.Open<IWindow, SystemOptionUI.SystemOptionUIParam>(eUI_TYPE.OptionMain, new(SystemOptionUI.eSYSTEM_OPTION.eGame));

    [Bound]
    void OnOpenSleepMode() => UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.SleepMode, default);
}
