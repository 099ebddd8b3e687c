namespace Ardo.Gallery.Scenes;

/// <summary>The place behind the title, as a scene of the game.</summary>
public sealed class Title : WorldScene
{
    protected override void Fill(Node world) => Place("title", world);
}
