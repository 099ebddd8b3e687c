using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>The slot that lets the character sit down in a hot spot, or stand up.</summary>
public sealed class HUDSitSlot : HUDCoolTimeSlot
{
    const int SIT_DOWN = 84904, STAND_UP = 20830, BUSY = 21607;
    const float REST = 3;

    public Sprite m_sprSign = null!;

    public override (string Name, string Help) Tooltip => (LocalizeText.Translation(Sits ? STAND_UP : SIT_DOWN), "");

    static bool Sits => UnitManager.Instance?.PC?.p_UnitState.IsStaySeated() == true;

    protected override void OnCreated()
    {
        base.OnCreated();
        Initialize();
        Watch(() => Sits, sits => m_sprSign.SpriteName = sits ? "icon_up" : "icon_sit");
    }

    protected override void OnClickButton()
    {
        if (InputManager.Instance?.InputSit(!Sits) == true) StartCoolTime(REST, REST);
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BUSY));
    }

    protected override bool IsEndWhenEmptySkillCoolTime(CoolTime? data) => false;
}
