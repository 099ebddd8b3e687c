using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>A floor in the list of the dark lair. The line that connects the floors is lit up to the player's progress.</summary>
public sealed class DungeonUI_DarkLairFloorItem : Row<DarkLairFloorData>
{
    static readonly Color s_far = new(0.804f, 0.729f, 0.557f, 1);

    public Sprite m_grpFloor = null!, m_sprSign = null!;
    public Label m_lblName = null!, m_lblMission = null!;
    public Node m_wire = null!, m_warm = null!, m_selectObj = null!;

    /// <summary>The reward boxes on both buttons, golden for floors with a boss.</summary>
    public Sprite[] m_sprBoxes = [];

    /// <summary>All parts of a floor, and what the ends of the list show instead.</summary>
    public Node m_objFloor = null!, m_objEnd = null!;

    /// <summary>Shown on every second floor.</summary>
    public Node m_objStripe = null!;

    /// <summary>Shown if a reward box can be opened, if a box has been opened, and if another box can be opened with a magic stick.</summary>
    public Node m_btnReward = null!, m_objGet = null!, m_btnAgain = null!;

    protected override void Show(DarkLairFloorData floor)
    {
        (m_objFloor.Active, m_objEnd.Active) = (floor.IsFloor, !floor.IsFloor);
        if (!floor.IsFloor) return;
        bool boss = floor.IsBossFloor, far = floor.step == DarkLairFloorSteps.None;
        m_grpFloor.SpriteName = floor.step switch
        {
            DarkLairFloorSteps.Open => "disc_ember",
            DarkLairFloorSteps.Clear => "disc_gold",
            _ => "disc_night",
        };
        m_sprSign.SpriteName = boss ? "sign_skull" : far ? "sign_lock" : "sign_fire";
        m_sprSign.Color = far ? s_far : Color.White;
        m_grpFloor.Width = m_grpFloor.Height = boss || floor.step == DarkLairFloorSteps.Open ? 48 : 40;
        m_lblName.Text = floor.dungeonStep.Meta_name ?? "";
        m_lblName.Color = far ? s_far : ConfigData.UIColor.DEFAULT_TIME_COLOR;
        bool box = floor.GetRemainRewardCount == 2, done = floor.step == DarkLairFloorSteps.Clear;
        (m_btnReward.Active, m_objGet.Active, m_lblMission.Active) = (box, done && !box, !done && !box);
        m_btnAgain.Active = floor.GetRemainRewardCount == 1;
        m_lblMission.Text = LocalizeText.Translation(floor.dungeonStep.Mission_data?.Objective_string_local_key ?? 0);
        m_objStripe.Active = floor.Number % 2 == 0;
        foreach (Sprite one in m_sprBoxes) one.Color = DarklairRewardBoxController.ColorOf(boss);
        (m_warm.Active, m_wire.Active) = (!far && floor.Number > 1, far);
    }

    protected override void ShowChosen(bool chosen) => m_selectObj.Active = chosen;

    [Bound]
    void OnClickSelect() => MessageSender.Instance.DarkLairSelect(Data.dungeonStep.Meta_id);

    [Bound]
    void Onclick_Reward()
    {
        if (Data.GetRemainRewardCount > 0)
            UIManager.Instance?.Open<IWindow, DungeonUI_DarklairRewardPopup.Param>(eUI_TYPE.DarklairRewardPopup, new(Data));
    }
}
