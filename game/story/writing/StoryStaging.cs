using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using StorySequence;

namespace Nerith;

/// <summary>The figures, things and places that all story files can name. Places are points of the screen, from its upper left.</summary>
public class StoryStaging : DataAsset
{
    public const string Location = "staging/staging";

    /// <summary>The folders in which the names after "set" and "music" are looked up.</summary>
    public string setFolder = "", musicFolder = "";
    /// <summary>The blur of a room behind those who talk in it.</summary>
    public float blur;
    /// <summary>How much nearer the camera is in a close frame, at the end of a push, and at the start of a pull.</summary>
    public float close = 1.5f, push = 1.15f, pull = 1.3f;
    /// <summary>The size at which a close frame shows even one who was small among others.</summary>
    public float closeSize;
    /// <summary>The point where a close frame shows the speaker's head.</summary>
    public Vector2 closeHead;
    /// <summary>How much lower than the others the speaker stands.</summary>
    public float stepForward;
    /// <summary>A figure that leans takes a step to the right, to stay in the picture.</summary>
    public float leanDegrees, leanStep;
    /// <summary>The light behind the speaker, and the one behind everybody where something is held.</summary>
    public ActorDataAsset? glow, heldLight;
    /// <summary>The usual bubble, and those for quiet lines, for an empty view, for cards and explainers.</summary>
    public TextStyleDataAssetBase? bubble, quietBubble, viewBubble, quietViewBubble, card, explainer;
    /// <summary>How much of a speaker's colour the bubble takes: the line in it must be read.</summary>
    public float voiceInBubble;
    /// <summary>Those who are never quite there.</summary>
    public ActorDataAsset[] flickering = [];
    /// <summary>How far from the middle of the screen a tail may move.</summary>
    public float tailReach;
    /// <summary>How far above the tallest figure the bubble's foot stays as it comes down.</summary>
    public float headroom;
    /// <summary>How far each of the bubble's tails reaches down to a speaker's hair, with the air between them.</summary>
    public float[] tails = [];
    /// <summary>The middle of the bubble's foot where nobody stands before a view.</summary>
    public Vector2 viewFoot;
    /// <summary>How far a hand holds a thing out in front of the figure, at size 1.</summary>
    public float arm;
    /// <summary>The room that stays free at the screen's edges, and between two who stand side by side.</summary>
    public float edge, gap;
    /// <summary>What two leave free besides when a thing between them speaks: the bubble's tail hangs down there.</summary>
    public float tailRoom;
    /// <summary>With less than this to spare at each side, the hands of two who talk would meet.</summary>
    public float handRoom;

    /// <summary>For one, two and three figures.</summary>
    public Framing[] framings = [];
    /// <summary>For one figure with a prop beside it, and for one who looks in on the running game.</summary>
    public Framing besideProp = new(), lean = new(), leanFromTheLeft = new();
    public Dictionary<string, Role> cast = [];
    public Dictionary<string, Prop> props = [];
    public Dictionary<string, PropPlace> places = [];

    /// <summary>Half the height of the screen in the world, as the camera sees it from its usual place.</summary>
    public const float CameraSize = 5;
    const float PointsPerUnit = Screen.Height / (2 * CameraSize);

    public static Vector2 Middle => Screen.Size / 2;
    public static Vector3 InWorld(Vector2 point, float z = 0) => new((point.X - Middle.X) / PointsPerUnit, (Middle.Y - point.Y) / PointsPerUnit, z);

    public class Framing
    {
        /// <summary>Where the feet stand. If empty, all stand evenly, each by its real width.</summary>
        public float[] x = [];
        public float y, size = 1, tilt;
        /// <summary>The size out of doors: smaller, as there is much to see above the heads.</summary>
        public float sizeOutside;
        /// <summary>The bubble's highest place.</summary>
        public float bubbleFoot;
        /// <summary>Stands behind all.</summary>
        public ActorDataAsset? shade;
    }

    public class Role
    {
        /// <summary>Facing right, and left.</summary>
        public ActorDataAsset? actor, mirrored;
        /// <summary>The heights from the feet to the middle of the face, and to the top of the hat, at size 1.</summary>
        public float head, top;
        /// <summary>How far anything of the figure reaches from the feet to either side, at size 1.</summary>
        public float behind, front;
        /// <summary>How much further the hats of some skins reach to both sides.</summary>
        public Dictionary<string, float> wider = [];
        /// <summary>Greater for small figures, which stand larger than their framing says.</summary>
        public float size = 1;
        /// <summary>For an animal, whose face is as low as the hands of others.</summary>
        public bool standsInFront;
        /// <summary>The bubble of a figure that doesn't speak in the usual one.</summary>
        public TextStyleDataAssetBase? voice;
    }

    public class Prop
    {
        public ActorDataAsset? actor;
        /// <summary>A name in <see cref="places"/>.</summary>
        public string place = "";
        /// <summary>The speaker that the prop is, if any.</summary>
        public string speaks = "";
        /// <summary>The height above its place of a prop that speaks.</summary>
        public float tall;
    }

    public class PropPlace
    {
        /// <summary>The place by the number of figures, from none on; the last serves for more. What takes room stands between the first two.</summary>
        public float[] x = [];
        public float y;
        /// <summary>Figures are drawn at 10, the speaker at 20.</summary>
        public int order;
        /// <summary>A single figure steps aside for the prop.</summary>
        public bool takesRoom;
        /// <summary>The first figure sits in it. It grows with them, and its place counts from their feet, at the size of a single figure.</summary>
        public bool isSeat;
        /// <summary>The prop's height above its place and the breadth that tails keep free, if it could get in the bubble's way.</summary>
        public float height, width;
        /// <summary>How a figure holds what has this place: in its hand.</summary>
        public string clip = "";
        /// <summary>How much further a figure reaches with the thing in its hand.</summary>
        public float reach;

        public bool IsHeld => clip.Length > 0;
        public float X(int figures) => x[Math.Min(figures, x.Length - 1)];
    }
}
