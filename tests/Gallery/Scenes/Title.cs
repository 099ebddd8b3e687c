namespace Ardo.Gallery.Scenes;

/// <summary>The scene behind the title screen.</summary>
public sealed class Title : WorldScene
{
    protected override void Fill(Node world) => Place("title", world);
}
