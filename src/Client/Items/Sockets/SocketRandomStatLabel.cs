using Ardo.Ui;
using ardo_define;

namespace Ardo.Items;

/// <summary>Shows a random option of a socket item with its grade.</summary>
public sealed class SocketRandomStatLabel : Row<RandomOption>
{
    public Sprite m_spriteGrade = null!;
    public Label m_label = null!;

    protected override void Show(RandomOption option)
    {
        StatLine line = new(option.Type, "", option.Value);
        (m_spriteGrade.SpriteName, m_label.Text) = (GameDataFunc.GetRandomOptionGradeName(option.Grade), $"{line.Title} {line.Text}");
    }
}
