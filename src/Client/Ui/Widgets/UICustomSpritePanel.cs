/*
 * Groups the sprites by atlas texture, with one draw call for each texture. Adding, removing or
 * changing a sprite only marks its batch as dirty. LateStep first visits all sprites, which may
 * move some to another batch, and then rebuilds the dirty batches, so several changes in one step
 * cost one rebuild per batch.
 */
namespace Ardo.Ui;

/// <summary>Draws the custom sprites on and below its object, all of one atlas at once.</summary>
public sealed class UICustomSpritePanel : Component
{
    /// <summary>Lower ones are drawn first.</summary>
    public int m_RenderQueue = 3000;

    readonly List<UICustomSprite> m_listCustomSprite = [];
    readonly List<UICustomSpriteDrawCall> m_listDrawCall = [];

    public void Add(UICustomSprite customSprite)
    {
        AddDrawCall(customSprite);
        m_listCustomSprite.Add(customSprite);
    }

    public void Remove(UICustomSprite customSprite)
    {
        customSprite.customDrawCall?.SetDirty(true);
        customSprite.SetDrawCall(null);
        m_listCustomSprite.Remove(customSprite);
    }

    /// <summary>
    /// OnDisabled hides the batches, so all are marked here and the next LateStep decides which of
    /// them become visible again.
    /// </summary>
    protected override void OnEnabled() => m_listDrawCall.ForEach(call => call.SetDirty(true));

    protected override void OnDisabled() => m_listDrawCall.ForEach(call => call.Node.Active = false);

    protected override void LateStep()
    {
        foreach (UICustomSprite sprite in m_listCustomSprite)
        {
            if (!sprite.UpdateGeometry()) continue;
            if (sprite.customDrawCall is { } call && ReferenceEquals(call.mainTexture, sprite.mainTexture)) call.SetDirty(true);
            else
            {
                // The texture has changed, so the old batch must be rebuilt without this sprite
                // before the sprite joins another.
                sprite.customDrawCall?.SetDirty(true);
                AddDrawCall(sprite);
            }
        }
        foreach (UICustomSpriteDrawCall call in m_listDrawCall)
            if (call.IsDirty) call.Node.Active = call.UpdateGeometry(m_listCustomSprite);
    }

    // A batch that holds nothing any more waits, hidden, for the next sprite of its atlas.
    void AddDrawCall(UICustomSprite sprite)
    {
        if (sprite.mainTexture is not { } texture) return;
        UICustomSpriteDrawCall? call = m_listDrawCall.Find(known => ReferenceEquals(known.mainTexture, texture));
        if (call is null)
        {
            // The render queue is read only here, so changing m_RenderQueue later affects new
            // batches only.
            call = new Node(texture.Name, Node) { Layer = Node.Layer }.Add<UICustomSpriteDrawCall>();
            call.Set(texture, m_RenderQueue);
            m_listDrawCall.Add(call);
        }
        sprite.SetDrawCall(call);
        call.SetDirty(true);
    }
}
