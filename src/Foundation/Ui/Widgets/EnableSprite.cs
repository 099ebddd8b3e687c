namespace Ardo.Ui;

/// <summary>A sprite whose image depends on whether its button is enabled.</summary>
public sealed class EnableSprite : IEnable
{
    public Sprite? m_Sprite;
    public string m_strNormalName = "";
    public string m_strDisabledName = "";

    public void SetEnable(bool bValue) => m_Sprite?.SpriteName = bValue ? m_strNormalName : m_strDisabledName;
}
