using skill_meta;

namespace Ardo.Combat;

/// <summary>A skill slot of the skill window: shows its skill, or the level that unlocks the slot.</summary>
public sealed class SkillIconExtra
{
    const int FRONT_DEPTH = 50;

    static readonly Vector3 m_posFront = default, m_posBack = new(17.4f, 15.5f, 0);

    public Sprite sprIcon = null!;

    /// <summary>Shown on slots that can take the selected skill.</summary>
    public Node tpArrow = null!;

    /// <summary>Moves the slot in front of or behind the slot that shares its position; null for slots that stand alone.</summary>
    public PositionTween? tweenPos;

    public Button btnClick = null!;
    public Label lbSlotNum = null!, lbLockLevel = null!;
    public Node sprLock = null!, objSwapEffect = null!;

    int m_levelLimit;

    public skill_data? SkillMeta { get; private set; }

    public SkillType_e SkillType { get; private set; }

    /// <summary>Index of the slot in the deck.</summary>
    public int Slot { get; private set; }

    public void Initialize(SkillType_e type, int slot, int number, int levelLimit)
    {
        (SkillType, Slot, m_levelLimit) = (type, slot, levelLimit);
        (lbSlotNum.Text, lbLockLevel.Text) = (type == SkillType_e.Special ? "" : $"{number}", $"Lv.{levelLimit}");
        objSwapEffect.Active = false;
        if (tweenPos is not null) Move(toFront: type == SkillType_e.Active);
    }

    public void Set(skill_data? skill, int level)
    {
        SkillMeta = skill;
        UpdateSelect(show: false, level);
        bool open = level >= m_levelLimit;
        sprIcon.SpriteName = skill?.IconPath ?? "";
        sprIcon.Node.Active = skill is not null && open;
        btnClick.isEnabled = open;
        sprLock.Active = lbLockLevel.Node.Active = !open;
        lbSlotNum.Node.Active = open && skill is null;
    }

    public void UpdateSelect(bool show, int level) => tpArrow.Active = show && level >= m_levelLimit;

    public void ShowEffect()
    {
        objSwapEffect.Active = false;
        objSwapEffect.Active = true;
    }

    public void Move(bool toFront)
    {
        if (tweenPos is not { } tween) return;
        (tween.From, tween.To) = toFront ? (m_posBack, m_posFront) : (m_posFront, m_posBack);
        tween.Reset(forward: true);
        tween.Enabled = true;
        int depth = toFront ? FRONT_DEPTH : 0;
        foreach (Widget part in tween.Node.GetAll<Widget>(below: true, inactive: true)) part.Depth = (part.Depth % FRONT_DEPTH) + depth;
    }
}
