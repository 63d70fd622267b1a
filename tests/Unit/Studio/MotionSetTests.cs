/*
 * Builds the table of motion sets from the studio's list and the script's clips, and checks that
 * the states the game asks for by name are in the set where it looks for them. The wanted names
 * stand in the test's own data, one row for a set, parted by spaces. A set may hold more than is
 * asked for; only what is missing makes a row fail. The last test leaves the sets and looks at how
 * the bars bend under her.
 */
using Studio.Motion;

namespace Tests.Studio;

public sealed class MotionSetTests
{
    /// <summary>
    /// The first row holds the headings and is skipped, as are empty rows; after that the first
    /// cell is the set and the second a state in it. A lookup answers an unknown set with an empty
    /// list instead of an error, so a misspelt set shows up as one in which all the wanted states
    /// are missing.
    /// </summary>
    static readonly ILookup<string, string> states = MotionSets.Table(File.ReadAllText(Path.Combine(MotionRoom.Texts, "sets.list")), Movements.Script.Clips)
        .Split('\n').Skip(1).Where(row => row != "").Select(row => row.Split(',')).ToLookup(cells => cells[0], cells => cells[1]);

    /// <summary>The game plays these by name; a missing one stops a contest or a salon.</summary>
    [Theory]
    [InlineData("RoleSelectAnimator", "com_standby du_pose01 du_pose02 du_pose03")]
    [InlineData("MapAnimator", "com_standby face_standby")]
    [InlineData("IntroAnimator", "dance_diagonal_01 story_talk_02 story_talk_02_link story_talk_04 story_talk_wait")]
    [InlineData("CoachAnimator", "story_talk_standby story_talk_01 story_talk_03")]
    [InlineData("contest_floor_animator", "dance_standby dance_turn dance_link dance_end dance_in_01 dance_in_02 dance_show01_1 dance_show02standby dance_show03_2 dance_spot_13 dance_short_12")]
    [InlineData("contest_end_animator", "comon_look comon_looka dance_winning com_standby")]
    [InlineData("ContestCoachAnimator", "comon_look comon_looka")]
    [InlineData("ContestTempRoleAnimator", "dance_standby dance_pose dance_winning")]
    [InlineData("balance_beam_animator", "balance_standby balance_start01 balance_spot06 balance_tween06 balance_short05 balance_long05 balance_end02 balance_landing02 dance_in_01")]
    [InlineData("unevenBar_animator", "unevenbar_in unevenbar_start unevenbar_change04_h_h unevenbar_turn04 unevenbar_end_fall02")]
    [InlineData("contest_vault_animator", "vaulting_run vaulting_03_02 vaulting_06_03 vaulting_land_tumble_backward vaulting_dmission02 vaulting_getready02")]
    [InlineData("balance_beam_prop_animator", "empty spot03 tween02 long05 end01 landing02")]
    [InlineData("uneven_bars_prop_animator", "empty start lower03 change01_h_l turn02 end end_fall01")]
    [InlineData("Contest_vault_prop_animator", "empty pedal_01 pedal_03_02 pedal_06_03")]
    [InlineData("dressup_animator", "com_standby du_pose01 du_top du_buttom salon_look")]
    [InlineData("Makeup_animator", "face_standby face_close_eye face_open_eye face_stop face_blink face_see face_hi face_sing face_happylook face_nod face_no face_look")]
    [InlineData("SpaCharacterController", "face_standby face_close_eye face_open_eye face_see face_pain face_perfume")]
    [InlineData("hairsalon_animator", "salon_standby_01 salon_standby_02 salon_smile salon_mirror_01 salon_mirror_02 salon_look salon_win")]
    [InlineData("clinic_animator", "clinic_standby clinic_standby02 clinic_smile clinic_injection clinic_spray clinic_icebag clinic_thermometer clinic_takemedicine clinic_echometer clinic_win")]
    [InlineData("nail_animator", "nailsalon hand_open hand_close show show_start show_loop show_end")]
    [InlineData("coverShootAim_animator", "photo_camera01 photo_camera02 photo_camera03")]
    [InlineData("GymCharacterController", "gym_dumbbell_start gym_dumbbell_loop gym_rotate_success gym_ready_on gym_turn_after_success gym_jump_01 gym_jump_failed gym_balance_start gym_balance_shaking gym_balance_failed gym_win")]
    public void Every_body_can_do_what_the_game_asks(string set, string wanted) => Assert.Empty(wanted.Split(' ').Except(states[set]));

    [Fact]
    public void Bars_give_way_under_her_and_are_still_again()
    {
        // The clip of the bars has a track for each part that moves, and "high" must be there
        // exactly once.
        var bar = Props.Bending(Movements.All["unevenbar_higher01"]).Tracks.Single(track => track.Node == "high");
        // Places are offsets from the bar at rest, in metres: at its lowest it hangs between 6 mm
        // and 3 cm down. Less would look like stone, more like rubber.
        Assert.InRange(bar.Places.Min(place => place.Y), -.03f, -.006f);
        // Exactly zero and not nearly, for a rest would stay as a bend in the bar after the clip
        // is over.
        Assert.Equal(Vector3.Zero, bar.Places[^1]);
    }
}
