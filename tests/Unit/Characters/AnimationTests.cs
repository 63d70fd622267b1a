/*
 * Plays movements and voices on a girl and compares what she reports, or what is heard, with the
 * expected order. Most tests take her from Moving, whose callbacks write each start and end into
 * heard; the voice tests listen to Sounds.Heard instead and take their listener off again. Tests
 * let time pass with Seconds and Steps, and reckon longer waits from the length of the clip, so a
 * wait must fit the movement that is playing.
 */
using Game;
using Tests.Ui;

namespace Tests.Characters;

/// <summary>What she does when several wishes come together.</summary>
public sealed class AnimationTests : GameTest
{
    /// <summary>
    /// Starts are written with a plus and ends with a minus into this one list, so a test can check
    /// their order against each other and not just that they happened.
    /// </summary>
    readonly List<string> heard = [];

    /// <summary>
    /// The controller has to be set before anything can be played. The scene's data names
    /// com_standby as the loop to fall back on; with autoSwitch false nobody chooses a next
    /// movement, and she stays in her last pose.
    /// </summary>
    VXCharacterAnimation Moving(bool autoSwitch = true)
    {
        var animation = NewGirl().Animation;
        animation.SetAnimatorController("RoleSelectAnimator");
        var standing = new VXSceneAnimationData();
        standing.SetStanbyData(new("com_standby", wrapMode: WrapMode.Loop));
        (animation.m_AniData, animation.m_AutoSwitchEanble) = (standing, autoSwitch);
        animation.m_OnPlayAnimation = data => heard.Add("+" + data.AnimName);
        animation.m_OnFinishAnimation = data => heard.Add("-" + data.AnimName);
        return animation;
    }

    /// <summary>
    /// Mary turns player@face_hi into mary@face_hi, Judi puts judi@ before a name without a
    /// speaker, and Ava and the coach keep what they were given.
    /// </summary>
    [Theory]
    [InlineData("Ava",   "voice/player@face_hi",  "voice/player@face_hi")]
    [InlineData("Mary",  "voice/player@face_hi",  "voice/mary@face_hi")]
    [InlineData("Judi",  "voice/gym_common_miss", "voice/judi@gym_common_miss")]
    [InlineData("Coach", "voice/coach_1",         "voice/coach_1")]
    public void Everybody_speaks_in_her_own_voice(string who, string said, string heard)
    {
        var girl = NewGirl(who);
        Assert.Equal(heard, girl.Voice(said));
        List<string> names = [];
        Sounds.Heard += Note;
        girl.Animation.SetAnimatorController("RoleSelectAnimator");
        girl.Animation.Play(new VXAnimationData("du_pose01", said));
        Seconds(0.1f);
        // Sounds.Heard is static and would go on calling Note after this test, so the listener
        // must come off.
        Sounds.Heard -= Note;
        // Clip names carry no voice/ folder, so that part is cut from the expected path before
        // comparing.
        Assert.Contains(names, name => name.StartsWith(heard["voice/".Length..], StringComparison.Ordinal));

        void Note(Sounds.Moment moment) => names.Add(moment.Clip.Name);
    }

    [Fact]
    public void She_says_one_thing_at_a_time_and_may_finish_it_in_her_next_movement()
    {
        var girl = NewGirl();
        girl.Animation.SetAnimatorController("RoleSelectAnimator");
        girl.Animation.Play(new VXAnimationData("du_pose01", "voice/player@du_pose01"));
        Seconds(0.2f);
        // The new sentence takes the place of du_pose01's voice after 0.2 seconds; Single would
        // fail if both were still heard.
        girl.Say("salon_smile");
        Seconds(0.3f);
        Assert.StartsWith("player@salon_smile", Assert.Single(Said()));
        girl.Animation.Play("du_pose02");
        Seconds(0.3f);
        // du_pose02 brings no voice of its own, so the sentence that is running goes on through
        // it.
        Assert.StartsWith("player@salon_smile", Assert.Single(Said()));

        // Collects what sounds during a single step. Names without an @ are left out, so that
        // noises other than speech do not spoil the count.
        static List<string> Said()
        {
            List<string> names = [];
            Sounds.Heard += Note;
            Steps(1);
            Sounds.Heard -= Note;
            return names;

            void Note(Sounds.Moment moment) { if (moment.Clip.Name.Contains('@')) names.Add(moment.Clip.Name); }
        }
    }

    [Fact]
    public void Movements_follow_each_other_and_then_the_scene_decides()
    {
        var girl = Moving();
        girl.PlayList([new("du_pose01"), new("du_pose02", normalizedTime: 0.5f)]);
        Seconds(girl.GetAnimatinClipLength(new("du_pose01")) + 0.1f);
        Seconds(girl.GetAnimatinClipLength(new("du_pose02", normalizedTime: 0.5f)) + 0.1f);
        // The next movement begins before the end of the last is reported, hence +du_pose02 ahead
        // of -du_pose01. When the row has run out, the scene's standby takes over in the same way.
        Assert.Equal(["+du_pose01", "+du_pose02", "-du_pose01", "+com_standby", "-du_pose02"], heard);
        Seconds(20);
        Assert.Equal("com_standby", girl.CurrAnimData!.AnimName);
        Assert.Empty(Errors);

        girl.Play("nothing_like_it");
        Assert.Contains("Animation lost : nothing_like_it", Assert.Single(Errors));
        // An unknown name costs one error and leaves the running movement as it was.
        Assert.Equal("com_standby", girl.Player.State);
    }

    [Fact]
    public void A_new_wish_drops_the_row_that_was_planned()
    {
        var girl = Moving(autoSwitch: false);
        girl.PlayList([new("du_pose01"), new("du_pose02")]);
        Seconds(0.2f);
        girl.Play("du_pose03");
        Seconds(girl.GetAnimatinClipLength(new("du_pose03")) + 0.2f);
        // du_pose01 was cut short and gets no minus, and du_pose02 never starts, because Play
        // threw away the rest of the row.
        Assert.Equal(["+du_pose01", "+du_pose03", "-du_pose03"], heard);
        Assert.Null(girl.CurrAnimData);
        Assert.Equal("du_pose03", girl.Player.State); // stays as she is when nobody decides
    }

    [Theory]
    [InlineData(WrapMode.Once, true)]
    [InlineData(WrapMode.PingPong, true)]
    [InlineData(WrapMode.Loop, false)]
    [InlineData(WrapMode.ClampForever, false)]
    public void Only_what_ends_lets_others_go_on(WrapMode mode, bool ends)
    {
        var girl = Moving();
        var over = false;
        girl.StartRoutine(Waiting());
        // Starting at 0.5 leaves half the clip. The first wait stops 0.2 seconds before that end
        // and the next one 0.2 after it, so the routine must go on between the two.
        Seconds(girl.GetAnimatinClipLength(new("du_pose01")) * 0.5f - 0.2f);
        Assert.False(over);
        Seconds(0.4f);
        Assert.Equal(ends, over);
        Seconds(15);
        Assert.Equal(ends, over);
        Assert.Equal(ends ? "com_standby" : "du_pose01", girl.CurrAnimData!.AnimName);

        IEnumerator Waiting()
        {
            yield return girl.StartPlay(new VXAnimationData("du_pose01", wrapMode: mode, normalizedTime: 0.5f));
            over = true;
        }
    }

    sealed class Footsteps : RoleAnimAudioData
    {
        public override List<string> GetAudioClips(string roleId, string animName) => roleId == "Ava" && animName == "com_standby" ? ["Sounds/general_button"] : [];
    }

    [Fact]
    public void A_movement_is_heard_each_time_it_begins()
    {
        // The binding is exchanged before the girl and her RoleAnimControl are made, so that they
        // find Footsteps.
        VimoRoot.Unbind<RoleAnimAudioData>();
        VimoRoot.BindValue<RoleAnimAudioData>(new Footsteps());
        var girl = Moving();
        girl.Object.Add<RoleAnimControl>();
        var source = girl.Object.Find("Movement")!.Get<SoundSource>()!;
        girl.Play("du_pose01");
        Assert.False(source.Playing);
        girl.Play(new VXAnimationData("com_standby", wrapMode: WrapMode.Loop));
        Assert.True(source.Playing);
        var length = girl.GetAnimatinClipLength(new("com_standby"));
        // The sound is shorter than the loop and has faded by now. The next 0.3 seconds lead 0.1
        // into the second round, where it must start again.
        Seconds(length - 0.2f);
        Assert.False(source.Playing);
        Seconds(0.3f);
        Assert.True(source.Playing);
    }

    [Fact]
    public void Who_is_away_does_nothing_and_what_is_missing_is_named()
    {
        var girl = Moving();
        girl.Object.Active = false;
        girl.Play("du_pose01");
        girl.SwitchAnimation();
        Assert.Empty(heard);
        girl.Object.Active = true;
        girl.Play(new VXAnimationData("nothing_like_it", assetsPath: "Motion/nowhere"));
        girl.SetAnimatorController("NobodysAnimator");
        Assert.Contains(Errors, error => error.Contains("AddOverrideClip null : Motion/nowhere"));
        Assert.Contains(Errors, error => error.Contains("RuntimeAnimatorController is null : NobodysAnimator"));
        // Neither the wishes made while she was inactive nor the missing clip and controller may
        // report a start.
        Assert.Empty(heard);
        girl.Play("du_pose01"); // she can still do what she could
        Assert.Equal(["+du_pose01"], heard);
    }
}
