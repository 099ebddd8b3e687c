
/*
 * Copies one unlocked feature into an entry of the level-up box; LevelUpUI calls Set only for
 * entries that it shows.
 */
namespace Ardo.Quests;

/// <summary>Shows a feature that a new level unlocks.</summary>
public sealed class LevelUpUIContentsOpenItem : Component
{
    public Sprite m_ImgSprite = null!, m_spriteFrame = null!;
    public Label m_uiLabel = null!;

    public void Set(LevelContentsPreviewData data)
    {
        m_ImgSprite.SpriteName = data.strSprite;
        // FRAME_SKILL_PASSIVE for role passives, otherwise FRAME_SKILL.
        m_spriteFrame.SpriteName = data.strSpriteFrame;
        m_uiLabel.Text = Label.Escape(data.strText);
    }
}
