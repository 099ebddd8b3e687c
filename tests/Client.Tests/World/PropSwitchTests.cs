/*
 * Checks components that change a material's value over time once their node becomes active. Part
 * adds a visible piece to the prop, and Switch and Fade add inactive nodes that carry the effects.
 * A test activates such a node, lets time pass and reads the value from the piece's material.
 */
namespace Ardo.World;

/// <summary>A prop that shows a different part for each of its states.</summary>
public class PropSwitchTests : TestHost
{
    readonly Node m_thing = new("thing");

    [Fact]
    public void ALampIsLitAndGoesOut()
    {
        MeshRenderer light = Part("prop");
        (Node lit, Node dark) = (Switch<EmissivePowerOn>(), Switch<EmissivePowerOff>());
        lit.Active = true;
        Pass(0.25f);
        Assert.InRange(light.Material.Get<float>("_EmissivePower"), 1.4f, 1.6f);
        // 0.75 seconds have passed in all, more than the 0.5 of the switch, so the value must stay
        // at its end.
        Pass(0.5f);
        Assert.Equal(2, light.Material.Get<float>("_EmissivePower"));
        (lit.Active, dark.Active) = (false, true);
        Pass(1);
        Assert.Equal(0, light.Material.Get<float>("_EmissivePower"));
    }

    [Fact]
    public void WhatIsTakenFadesAndComesBack()
    {
        MeshRenderer body = Part("character");
        Node gone = Fade<ProbAlphaOn>(0.5f), back = Fade<ProbAlphaOff>(0.5f), still = Fade<ProbAlphaOff>(0);
        gone.Active = true;
        Pass(0.25f);
        // After half of the time a straight line from 1 to 0.01 would be near 0.5; the fade begins
        // more slowly.
        Assert.InRange(body.Material.Get<float>("_Alpha"), 0.7f, 0.8f);
        Pass(0.5f);
        Assert.Equal(0.01f, body.Material.Get<float>("_Alpha"));
        // With a time of 0 this node must not bring the prop back.
        still.Active = true;
        Pass(0.5f);
        Assert.Equal(0.01f, body.Material.Get<float>("_Alpha"));
        (gone.Active, back.Active) = (false, true);
        Pass(1);
        Assert.Equal(1, body.Material.Get<float>("_Alpha"));
    }

    MeshRenderer Part(string surface)
    {
        MeshRenderer part = new Node(surface, m_thing).Add<MeshRenderer>();
        part.SharedMaterial = new(surface);
        return part;
    }

    Node Switch<T>() where T : EmissivePower, new()
    {
        // The node is inactive while its fields are set, so the effect can't start before the test
        // wants it. The part's name must match the one given to Part.
        Node node = new(typeof(T).Name, m_thing) { Active = false };
        T power = node.Add<T>();
        (power.Part, power.m_Time) = ("prop", 0.5f);
        return node;
    }

    Node Fade<T>(float time) where T : ProbAlpha, new()
    {
        Node node = new(typeof(T).Name, m_thing) { Active = false };
        node.Add<T>().m_Time = time;
        return node;
    }
}
