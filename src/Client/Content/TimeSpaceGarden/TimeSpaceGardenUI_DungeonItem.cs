/*
 * Draws the card of one dungeon group and announces its dungeon through MessageSender when the
 * card is clicked. The first id in the group's list stands for the whole card: type sprite,
 * recommended power and rewards come from that dungeon, while title, picture and lock come from
 * the group. The hardcore marker needs two stages: Show hides it and asks the server for the
 * opening time, then TimeSpaceGardenUI_DungeonList passes the reply to CheckLightModeOpenTime on
 * the row with the matching reqMetaId.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_msg_dungeon;
using dungeon_meta;
using dungeongroup_meta;

namespace Ardo.Content;

/// <summary>A dungeon of the time-space garden in the list, with its required level while it is locked.</summary>
public sealed class TimeSpaceGardenUI_DungeonItem : Row<dungeongroup_data>
{
    const int LEVEL = 52086;

    static readonly Color s_closed = new(0.463f, 0.518f, 0.498f, 1);

    public Button m_btnSelect = null!;
    public TextureWidget m_textureIcon = null!;
    public Sprite m_sprIcon = null!, m_sprHardcore = null!;

    /// <summary>Shown while the hardcore version of the dungeon is open.</summary>
    public Node m_rootOpenTime = null!;

    public Label m_lbTitle = null!, m_lbPlayers = null!, m_lbRecommendCP = null!, m_lbLockText = null!;
    public Node m_objLock = null!, m_objRecommendCP = null!;
    public RowPool<RewardItem.IRewardData> m_gridReward = null!;

    protected override void Show(dungeongroup_data group)
    {
        // Without a player the comparison with null is false, so the level alone doesn't lock the
        // card then.
        bool young = DataManager.Instance.Player?.Level < group.Restraint_level;
        bool locked = young || !ContentsOpenManager.Instance.IsOpenContentsFromUIType(group.Display_ui_type);
        m_textureIcon.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_DUNGEON_PATH + group.Dungeongroup_image);
        m_textureIcon.Color = locked ? s_closed : Color.White;
        m_sprIcon.SpriteName = GameDataFunc.GetGardenSpriteName(Dungeon?.Type ?? group.Type);
        (m_lbTitle.Text, m_lbPlayers.Text) = (group.Meta_name ?? "", group.Meta_note ?? "");
        (m_objLock.Active, m_objRecommendCP.Active) = (locked, !locked);
        m_lbLockText.Text = young ? LocalizeText.Translation(LEVEL, group.Restraint_level) : group.Lock_note ?? "";
        (m_btnSelect.isEnabled, m_btnSelect.DisabledReason) = (!locked, locked ? m_lbLockText.Text : "");
        // StepsOf leaves out unreleased steps, so this is the lowest released one. If it is null,
        // the power falls back to 0 and the reward list stays empty.
        TimeSpaceDungeon? shown = Dungeon is { } dungeon ? TimeSpaceDungeon.StepsOf(dungeon).FirstOrDefault() : null;
        m_lbRecommendCP.Text = DungeonManager.GetRecommendedCP(DungeonManager.Power, shown?.Step.Recommended_cp ?? 0);
        m_gridReward.Fill(locked ? [] : shown?.Rewards ?? []);
        // Cleared before the early return, so that a card refilled with another group doesn't keep
        // the marker of the previous one.
        m_rootOpenTime.Active = false;
        if (locked || shown?.OtherDifficulty is not { } other
            || !ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.TimeSpaceGarden_Hardcore)) return;
        m_sprHardcore.SpriteName = GameDataFunc.GetGardenSpriteName(other.Type);
        NetworkManager.Instance?.cq_dungeon_time_info(reqMetaId);
    }

    /// <summary>Id of the hardcore version, whose opening time the card shows; 0 if there is none.</summary>
    internal int reqMetaId => Dungeon is not { } dungeon ? 0 : ArdoEx.isHardcore(dungeon.Type) ? dungeon.Meta_id : dungeon.Switch_Meta_id;

    internal void CheckLightModeOpenTime(active_info hours) => m_rootOpenTime.Active = ArdoEx.CheckActive(hours, TimeManager.ServerTicks);

    /// <summary>
    /// A missing or empty id list leads to a lookup of id 0.
    /// </summary>
    dungeon_data? Dungeon => MetaTable.Instance.Get<dungeon_data>(Data.Dugeon_meta_ids is [var first, ..] ? first : 0);

    [Bound]
    void OnClickSelect()
    {
        if (Dungeon is { } dungeon) MessageSender.Instance.TimeSpaceSelectDungeon(dungeon);
        else InGameNoticeUI.ShowFeedbackMessage("No Data!!");
    }
}
