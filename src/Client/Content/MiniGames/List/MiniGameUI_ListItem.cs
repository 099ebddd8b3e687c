/*
 * Draws one list entry for a mini game or a raid and keeps its opening time up to date.
 * Show(CellData) looks up the table row for the entry's type and reduces both kinds to the same
 * arguments for the private Show. ShowTime runs after that and again about once a second from
 * Update, because periods begin and end while the list is on screen. A click only sends a message;
 * MiniGameUI_List makes the selection.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_dungeon;
using dungeon_meta;
using dungeon_step_meta;
using minigame_meta;

namespace Ardo.Content;

/// <summary>A mini game in the list: image, name, number of players, and opening time.</summary>
public sealed class MiniGameUI_ListItem : Row<MiniGameUI_ListItem.CellData>
{
    const int GAME = 23514, REHEARSAL = 23515, PLAYERS = 23518, LEVEL = 52086, NOW = 87400, AT = 87401;
    const float TICK = 1;

    public Button m_btnSelect = null!;
    public TextureWidget m_textureGame = null!;
    public Label m_lbTitle = null!, m_lbPlayerCount = null!, m_lbLevel = null!, m_lbOpen = null!;

    float m_fTick;

    /// <summary>Whether the player's level is too low.</summary>
    bool m_isYoung;

    /// <summary>
    /// Only the first step represents a dungeon in this list. A missing or empty step list is
    /// looked up as ID 0, and callers have to expect null.
    /// </summary>
    public static dungeon_step_data? StepOf(dungeon_data row) => MetaTable.Instance.Get<dungeon_step_data>(row.Step_meta_ids is [var first, ..] ? first : 0);

    protected override void Show(CellData cell)
    {
        if (cell.type == MiniGameManager.eUIType.MiniGame && MetaTable.Instance.Get<minigame_data>(cell.metaId) is { } game)
            Show(ConfigData.IMAGE_MINIGAME_PATH + game.Dungeon_image, GAME, game.Title, game.Match_player_count, game.LimitLevel);
        else if (MetaTable.Instance.Get<dungeon_data>(cell.metaId) is { } row && StepOf(row) is { } step)
            Show(ConfigData.IMAGE_DUNGEON_PATH + row.Dungeon_image, REHEARSAL, row.Title, step.Max_player_count, step.LimitLevel);
        ShowTime();
    }

    /// <summary>
    /// The selected look takes precedence over the dimmed one, so a selected entry shows card_on
    /// even if the player's level is too low. m_isYoung is set by Show and must be current before
    /// this runs.
    /// </summary>
    protected override void ShowChosen(bool chosen) => m_btnSelect.normalSprite = chosen ? "card_on" : m_isYoung ? "card_off" : "card";

    protected override void Update()
    {
        // The counter restarts at zero and drops the excess: 0.98 plus a frame of 0.04 gives 1.02,
        // which triggers an update and goes back to 0.
        if ((m_fTick += Clock.Delta) < TICK) return;
        m_fTick = 0;
        ShowTime();
    }

    /// <summary>
    /// While there is no player, the level comparison below yields false, so the entry isn't
    /// dimmed.
    /// </summary>
    void Show(string picture, int kind, string? title, int players, int level)
    {
        m_textureGame.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(picture);
        m_lbTitle.Text = title ?? "";
        m_lbPlayerCount.Text = $"{LocalizeText.Translation(kind)}, {LocalizeText.Translation(PLAYERS, players)}";
        (m_lbLevel.Text, m_isYoung) = (LocalizeText.Translation(LEVEL, level), DataManager.Instance.Player?.Level < level);
    }

    [Bound]
    void OnClickSelect() => MessageSender.Instance.MiniGameSelectItem(Data.type, Data.metaId);

    void ShowTime()
    {
        // Zone 0 stands for an entry whose table row or step can't be found.
        int zone = Data.type == MiniGameManager.eUIType.MiniGame ? MetaTable.Instance.Get<minigame_data>(Data.metaId)?.Zone_meta_id ?? 0
            : MetaTable.Instance.Get<dungeon_data>(Data.metaId) is { } row ? StepOf(row)?.Zone_meta_id ?? 0 : 0;
        // GetActiveInfo skips periods that are over, so a period that isn't open yet lies ahead.
        // For one from 14:00 to 15:00, the label gives the opening hour at 13:59 and the text for
        // an open game from 14:00; at 15:00 the next period takes over, or the label is hidden.
        active_info? info = MiniGameManager.Instance.GetActiveInfo(zone);
        m_lbOpen.Active = info is not null;
        m_lbOpen.Text = MiniGameManager.IsOpen(info) ? LocalizeText.Translation(NOW)
            : LocalizeText.Translation(AT, UiFormat.Hour(UiFormat.Local(info?.Open_time ?? 0)));
    }

    public readonly record struct CellData(MiniGameManager.eUIType type, int metaId);
}
