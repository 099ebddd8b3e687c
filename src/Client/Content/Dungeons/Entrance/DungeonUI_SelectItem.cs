/*
 * Draws one dungeon type as a list cell and reports the player's choice. DungeonUI_Select builds
 * the DungeonGroupStatus records and marks at most one, the first open type, as best. Show sets
 * the widgets from that record again on each call, so nothing from an earlier record remains.
 * SetSeason and OnClickSelect read the row's Data instead, which must therefore hold the same
 * record by the time Show runs.
 */
using Ardo.Assets;
using Ardo.Rankings;
using Ardo.Ui;
using ardo_define;
using dungeon_meta;
using static Ardo.Content.DungeonGroupStatus.eState;

namespace Ardo.Content;

/// <summary>A dungeon type in the list. The whole cell is a button.</summary>
public sealed partial class DungeonUI_SelectItem : Row<DungeonGroupStatus>
{
    const string BASE_PATH = ConfigData.IMAGE_DUNGEON_PATH;

    static readonly Color s_closed = new(0.463f, 0.518f, 0.498f, 1), s_word = new(0.804f, 0.729f, 0.557f, 1);

    public Button m_btnSelect = null!;
    public TextureWidget m_textureBg = null!;
    public Label m_lbTitle = null!, m_lbPlayerCount = null!, m_lbReward = null!, m_lbLeft = null!, m_lbLockLevel = null!;

    /// <summary>The time that is left in the season of the dark lair.</summary>
    public Label m_lbRemainTime = null!;

    public Sprite m_sprReward = null!, m_sprLock = null!;

    /// <summary>Lit for the recommended dungeon type.</summary>
    public Node m_objLight = null!;

    /// <summary>The lower part of the cell for the states open, recommended and locked.</summary>
    public Node m_objGo = null!, m_objGoBest = null!, m_objLock = null!;

    protected override void Show(DungeonGroupStatus door)
    {
        bool open = door.State == Open;
        m_textureBg.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(BASE_PATH + door.Group.Dungeongroup_image);
        // A type that is done is dimmed just like a locked one, since only Open counts here.
        m_textureBg.Color = m_sprReward.Color = open ? Color.White : s_closed;
        (m_lbTitle.Text, m_lbPlayerCount.Text) = (door.Group.Meta_name ?? "", door.Group.Meta_note ?? "");
        (m_lbReward.Text, m_sprReward.SpriteName) = (GetReward(door.Group.Type), GetRewardSign(door.Group.Type));
        DungeonType_e type = door.Group.Type;
        (m_lbTitle.Color, m_lbPlayerCount.Color, m_lbReward.Color) = open ? (GetTitle(type), GetCount(type), GetRewardText(type)) : (s_word, s_word, s_word);
        (m_lbTitle.EffectColor, m_lbPlayerCount.EffectColor, m_lbReward.EffectColor) = (GetTitleOutline(type), GetCountOutline(type), GetRewardOutline(type));
        // IsBest is only given to an open type, so one of m_objGoBest, m_objGo and m_objLock is
        // active at a time.
        m_btnSelect.normalSprite = door.IsBest ? "frame_on" : "frame";
        // A type that is done gets no reason, although its cell looks closed too.
        m_btnSelect.DisabledReason = door.State == Locked ? door.Left : "";
        (m_objLight.Active, m_objGoBest.Active, m_objGo.Active) = (door.IsBest, door.IsBest, open && !door.IsBest);
        (m_lbLeft.Active, m_objLock.Active) = (open, !open);
        m_lbLeft.Text = m_lbLockLevel.Text = door.Left;
        SetSeason();
        m_sprLock.SpriteName = door.State == Done ? "mark_done" : "sign_lock";
    }

    void SetSeason()
    {
        // Other types yield null, which hides the label again when the row showed the dark lair
        // before.
        season_rank_info? season = Data.Group.Type == DungeonType_e.DarkLair ? RankingManager.Instance.GetSeasonInfo : null;
        m_lbRemainTime.Active = season is not null;
        if (season is not null) SeasonTime.Show(m_lbRemainTime, season, () => m_lbRemainTime.Active = false);
    }

    [Bound]
    void OnClickSelect()
    {
        // This type goes to the mini game selection and doesn't send its type along.
        if (Data.Group.Type == DungeonType_e.SpecialWyrmhold) MessageSender.Instance.MiniGameSelectInDungeon();
        else MessageSender.Instance.DungeonTypeSelect(Data.Group.Type);
    }
}
